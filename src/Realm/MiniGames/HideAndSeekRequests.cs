/*
 * Passes a client's request to the running game's Disguise, which decides by role, object and
 * cool-down, and answers with a refusal or a confirmation.
 */
using ardo_msg_minigame;

namespace Ardo.Realm.MiniGames;

/// <summary>Handles requests of hiders to transform into an object and back.</summary>
public sealed class HideAndSeekRequests : IFeature
{
    public void Register(RequestHandlers handlers) => handlers.On<cq_minigame_hidenseek_hide>(Hide);

    static void Hide(Player player, cq_minigame_hidenseek_hide request)
    {
        // Disguise must stay last: it transforms the hider at once, so the other checks have to
        // pass first.
        if (player.Avatar is not { IsReady: true, Zone.Run: HideAndSeek game } avatar || request.Player_instant_id != avatar.Id
            || game.Of(avatar) is not { } miniGamePlayer || !game.Disguise(miniGamePlayer, request.Transform_meta_id))
        {
            // Every cause gets this same code, even a cool-down.
            player.Refuse<sa_minigame_hidenseek_hide>(ResultCode_e.TARGET_CANNOT_FOUND);
            return;
        }
        player.Send(new sa_minigame_hidenseek_hide());
    }
}
