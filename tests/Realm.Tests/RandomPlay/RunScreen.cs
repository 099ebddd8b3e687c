using Ardo.Realm.Runs;
using ardo_msg;
using ardo_msg_area;
using Record = Ardo.Schema.Record;

namespace Ardo.Tests;

/// <summary>Dungeons, matches and mini games, which the players leave early or play to their end.</summary>
sealed class RunScreen(RandomPlayer player) : ScreenPart(player)
{
    public override IEnumerable<Deed> Deeds => Run is null ? [] : [new(2, () => new cq_zone_leave()), new(5, End)];

    Run? Run => Play.Game.Read(() => Play.Game.PlayerOf(Player.Character)?.Avatar?.Zone.Run);

    Record? End()
    {
        Log.Note("=== a run ends");
        Play.Holdings.Note(Id_e.sn_items_add);
        Play.Game.Do(() => Play.Game.PlayerOf(Player.Character)?.Avatar?.Zone.Run?.End());
        return null;
    }
}
