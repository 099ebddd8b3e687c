/*
 * Passes the server's setup data to the running funkyfunky game; without one it is dropped.
 */
using Ardo.Content;
using ardo_msg_minigame;

namespace Ardo.Net;

// The dance.
public sealed partial class Receiver
{
    void sn_minigame_funkyfunky_init_info(sn_minigame_funkyfunky_init_info notice) => MiniGameManager.Playing<FunkyFunkyGameProcessor>()?.SetFunky(notice);
}
