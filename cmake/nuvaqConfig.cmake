include("${CMAKE_CURRENT_LIST_DIR}/nuvaqTargets.cmake")
