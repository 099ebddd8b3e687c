/*
 * Forwards the server's mini game messages to the MiniGameManager, with one method per message,
 * named like the message type. The answer to leaving a zone is handled without reading its
 * content: its arrival alone triggers Destroy.
 */
using Ardo.Net;
using ardo_msg_area;
using ardo_msg_minigame;

namespace Ardo.Content;

/// <summary>Handles the server's messages that all mini games have in common.</summary>
sealed class MiniGamesReceiver : FeatureReceiver
{
    static MiniGameManager Games => MiniGameManager.Instance;

    void sn_minigame_state(sn_minigame_state notice) => Games.SetState(notice);

    void sn_minigame_member_infos(sn_minigame_member_infos notice) => Games.SetMemberInfo(notice);

    void sn_minigame_rank_infos(sn_minigame_rank_infos notice) => Games.SetMemberRankInfo(notice);

    void sa_zone_leave(sa_zone_leave answer) => Games.Destroy();

    void sn_minigame_complete(sn_minigame_complete notice) => Games.SetMinigameComplete(notice);
}
