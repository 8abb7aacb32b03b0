/*
 * Maps a server class name to the descriptor of its local class and to the name of a profile list.
 */
#include "service/direct/XCJava2Cpp.h"

#include <cctype>

const RTTIClassDescriptor* XCJava2Cpp::getClassFromJavaClassName(std::string_view name) {
    // Without a dot rfind gives npos, and npos + 1 wraps to 0, so the whole name is kept.
    std::string simpleName(name.substr(name.rfind('.') + 1));
    return RTTIRepository::getInstance()->findClass("XC" + simpleName);
}

std::string XCJava2Cpp::getVarNameFromJavaClassName(const std::string& name) {
    std::string variable = name + "s";
    variable[0] = static_cast<char>(std::tolower(static_cast<unsigned char>(variable[0])));
    return variable;
}
