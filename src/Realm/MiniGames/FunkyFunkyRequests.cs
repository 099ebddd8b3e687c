using ardo_msg_minigame;
using minigame_meta;

namespace Ardo.Realm.MiniGames;

/// <summary>Receives the results that the clients report for their players' rounds.</summary>
public sealed class FunkyFunkyRequests : IFeature
{
    public void Register(RequestHandlers handlers) => handlers.OnUnlimited<cn_minigame_funkyfunky_point>((player, claim) =>
    {
        if (player.Avatar is { Zone.Run: FunkyFunky funkyFunky } avatar)
            funkyFunky.Press(avatar, (MiniPointType_e)claim.Point_type);
    });
}
