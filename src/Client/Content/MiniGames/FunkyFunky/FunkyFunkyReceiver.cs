using Ardo.Net;
using ardo_msg_minigame;

namespace Ardo.Content;

/// <summary>Handles the server's messages about the mini game "funkyfunky".</summary>
sealed class FunkyFunkyReceiver : FeatureReceiver
{
    void sn_minigame_funkyfunky_init_info(sn_minigame_funkyfunky_init_info notice) => MiniGameManager.Playing<FunkyFunkyGameProcessor>()?.SetFunky(notice);
}
