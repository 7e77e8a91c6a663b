#pragma once

namespace sandbox {
class Server;
}

namespace app::with_tools {

// Gives a server to the debug menu, whose window can change its clock and let it fail.
void ShowServer(sandbox::Server& server);

}  // namespace app::with_tools
