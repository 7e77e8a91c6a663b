#pragma once

namespace sandbox {

// "./run trainings": plays many runs without screens and prints how they spread. The exit code.
int RunTrainingsCommand(const platform::List<std::string>& arguments);

}  // namespace sandbox
