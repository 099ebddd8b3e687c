using Ardo.CutScenes;
using Ardo.Quests;
using Ardo.Realm.Accounts;
using Ardo.Realm.Net;
using Ardo.Realm.World;
using Ardo.Ui;
using Ardo.World;
using ardo_define;
using quest_meta;

namespace Ardo;

/// <summary>
/// The main quest in which the player lights a beacon. The beacon must stay lit, and the light of the zone must be the same after the cut-scene.
/// </summary>
public sealed class BeaconStoryTests : WarriorPlayer
{
    const int MEADOW = 21102001, FIRE = 1007, BEACON = 40104, BLOOM = 30000035, FLAME = 240304;

    static readonly Realm.World.Position s_below = new(10, 1.7, 50, 0);

    static GimmickController Beacon => UnitManager.Instance!.Units.OfType<GimmickController>().Single(unit => unit.p_UnitData.UnitMetaData.Meta_id == BEACON);

    static bool Burns => Beacon.p_UnitAnimation.CurrrentAction?.Meta_id == FLAME;

    [Fact]
    public void The_beacon_burns_for_good_for_whoever_has_lit_it()
    {
        Character character = Begin(who =>
        {
            GameServer game = Realm.Game!;
            int order = game.Data.Find<quest_data>(FIRE)!.Order;
            who.DoneQuests.Clear();
            who.DoneQuests.AddRange(game.Data.Rows<quest_data>().Values.Where(row => row.Type == QuestType_e.Main && row.Order < order)
                .Select(row => row.Meta_id));
            who.MoveTo(MEADOW, s_below);
        });
        Await("the part of the story", () => QuestHandler.MainQuestInfo?.MetaId == FIRE && IsPlaying() && !Ui.IsOpenUI(eUI_TYPE.Dialog));

        // Without the required item the quest leads to the item, not to the beacon.
        AwaitText("Fetch first");
        Assert.False(Says("Light the cold beacon"));
        Vector3 way = QuestManager.GetAutoQuestLocation(FIRE).AsVector3();
        Assert.True(Vector3.Distance(way, Beacon.p_Transform.Position) > 10, $"The way leads to {way}");
        Give(character, BLOOM);
        AwaitText("Light the cold beacon");
        Assert.InRange(Vector3.Distance(QuestManager.GetAutoQuestLocation(FIRE).AsVector3(), Beacon.p_Transform.Position), 0, 1);

        Assert.False(Burns);
        Assert.True(Beacon.HasPurpose());
        Realm.Game!.Do(() =>
        {
            Avatar avatar = Realm.Game.PlayerOf(character)!.Avatar!;
            // At this point of the story the zone's boss has been killed.
            foreach (Creature foe in avatar.Zone.Creatures.Where(foe => foe is { IsMonster: true, IsDead: false }).ToArray()) avatar.Zone.Kill(foe);
            avatar.Warp(s_below with { X = 10.6, Z = 52 });
        });
        Await("it is at hand", () => Vector3.Distance(UnitManager.Instance!.PC!.p_Transform.Position, Beacon.p_Transform.Position) < 2);
        LightingRecord day = Lighting.Capture();
        Pass(1);
        PCController hero = UnitManager.Instance!.PC!;
        hero.LookAt(Beacon.p_Transform.Position - hero.p_Transform.Position);
        Pass(1);
        Press("Space");
        Await("his greeting", () => hero.p_UnitState.IsGather(), atMost: 5);
        Await("fire", () => Burns);
        Await("Sanna speaks", () => Ui.IsOpenUI(eUI_TYPE.Dialog));
        // The dialogue stays open for a while. The beacon must not go out meanwhile.
        Pass(20);
        Assert.True(Burns);

        HearOut();
        Await("the town counts", () => TimelineCutSceneManager.Instance!.IsPlay());
        Pass(1);
        // The cut-scene begins in the same place, so the light on its ground is the same, too.
        Assert.Equal(day.LightMapTransform, Lighting.LightMapTransform);
        TimelineCutSceneManager.Instance!.CutSceneStop();
        Await("the meadow again", () => !TimelineCutSceneManager.Instance.IsPlay());
        Pass(1);
        Assert.Same(day.Sky, Lighting.Sky);
        Assert.True(Burns);
        // Nobody has to light it any more, so its name, “Cold beacon”, disappears.
        Assert.False(Beacon.HasPurpose());
    }
}
