/*
 * Connects the clients' race requests to the Race that the player's avatar is in. Race checks each
 * request itself and reports failure as null or false, which becomes a refusal here, as does a
 * request from outside a race.
 */
using ardo_msg_minigame;

namespace Ardo.Realm.MiniGames;

/// <summary>Handles the requests that clients send during a race.</summary>
public sealed class RaceRequests : IFeature
{
    public void Register(RequestHandlers handlers)
    {
        handlers.OnUnlimited<cq_minigame_racing_enter_trigger>((player, request) =>
        {
            if (RaceOf(player)?.Reach(player.Avatar!, request.Trigger_meta_id) is { } answer)
                player.Send(answer);
            else
                player.Refuse<sa_minigame_racing_enter_trigger>(ResultCode_e.MINIGAME_RACING_NOT_WITHIN);
        });
        handlers.OnUnlimited<cq_minigame_racing_use_boost>((player, _) =>
        {
            if (RaceOf(player)?.UseBoost(player.Avatar!) == true)
                player.Send(new sa_minigame_racing_use_boost());
            else
                player.Refuse<sa_minigame_racing_use_boost>(ResultCode_e.MINIGAME_RACING_NOT_WITHIN);
        });
        handlers.OnUnlimited<cq_minigame_racing_use_item>((player, request) =>
        {
            // Only the refusal is sent here, because UseItem sends the answer itself, ahead of its
            // broadcast.
            if (RaceOf(player)?.UseItem(player.Avatar!, request.Target_instant_id) != true)
                player.Refuse<sa_minigame_racing_use_item>(ResultCode_e.MINIGAME_RACING_NOT_WITHIN);
        });
    }

    /// <summary>
    /// Null without an avatar or in another kind of run. The callers' ?. then skips the arguments
    /// too, so player.Avatar! is evaluated only when there is an avatar.
    /// </summary>
    static Race? RaceOf(Player player) => player.Avatar?.Zone.Run as Race;
}
