using ardo_msg_minigame;

namespace Ardo.Realm.MiniGames;

/// <summary>Handles the requests with which players free a player whom a goose has stunned.</summary>
public sealed class DeliveryKingRequests : IFeature
{
    public void Register(RequestHandlers handlers) => handlers.On<cq_minigame_delivery_cure>((player, request) =>
    {
        if (player.Avatar is { IsReady: true, Zone.Run: DeliveryKing game } avatar && game.Cure(avatar, request.Target_instant_id))
            player.Send(new sa_minigame_delivery_cure());
        else
            player.Refuse<sa_minigame_delivery_cure>(ResultCode_e.TARGET_CANNOT_FOUND);
    });
}
