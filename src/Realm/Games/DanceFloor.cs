/*
 * Passes point claims to Dance.Press; those from players without an avatar in a zone that runs a
 * Dance are dropped.
 */
using ardo_msg_minigame;
using minigame_meta;

namespace Ardo.Realm.Games;

/// <summary>Takes what dancers say of their rounds.</summary>
public sealed class DanceFloor : IFeature
{
    public void Register(Handlers handlers) => handlers.OnOften<cn_minigame_funkyfunky_point>((player, claim) =>
    {
        if (player.Avatar is { Zone.Run: Dance dance } avatar)
            dance.Press(avatar, (MiniPointType_e)claim.Point_type);
    });
}
