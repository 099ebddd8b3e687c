/*
 * Plays one quest in a client whose server the test can reach directly. Using the door below the
 * quest's level must leave the quest open, and using it again after the level has risen must
 * finish it. Realm.Game.Do sets up the server's side, and Await holds the test until the client
 * shows the result. TryTheDoor makes both attempts.
 */
using Ardo.Quests;
using Ardo.Realm.Accounts;
using Ardo.Realm.Quests;
using Ardo.Realm.Rules;
using Ardo.Realm.World;
using Ardo.Ui;
using Ardo.World;
using ardo_define;
using quest_meta;

namespace Ardo;

/// <summary>A player who tries the copper door before reaching the level of its quest can still complete the quest later.</summary>
public sealed class CopperDoorTests : WarriorPlayer
{
    const int MEADOW = 21102001, QUEST = 1015, NEXT = 1016, DOOR = 40105;

    static GimmickController? Door =>
        UnitManager.Instance?.Units.OfType<GimmickController>().FirstOrDefault(unit => unit.p_UnitData.UnitMetaData.Meta_id == DOOR);

    [Fact]
    public void Whoever_has_tried_the_door_too_early_opens_it_at_the_right_level()
    {
        Character character = Begin(who =>
        {
            int order = Realm.Game!.Data.Find<quest_data>(QUEST)!.Order;
            who.DoneQuests.Clear();
            // Main quests are chosen by Order, not by id: those before QUEST count as done, while
            // QUEST itself stays open.
            who.DoneQuests.AddRange(Realm.Game.Data.Rows<quest_data>().Values.Where(row => row.Type == QuestType_e.Main && row.Order < order)
                .Select(row => row.Meta_id));
            // One level below the 16 that is given later, so the first use comes too early.
            who.Level = 15;
            who.MoveTo(MEADOW, new(10, 1.7, 50, 0));
        });
        Await("the quest", () => QuestHandler.MainQuestInfo?.MetaId == QUEST && IsPlaying());
        Realm.Game!.Do(() =>
        {
            Avatar avatar = Realm.Game.PlayerOf(character)!.Avatar!;
            foreach (Creature foe in avatar.Zone.Creatures.Where(foe => foe is { IsMonster: true, IsDead: false }).ToArray()) avatar.Zone.Kill(foe);
            Creature door = avatar.Zone.Creatures.Single(thing => thing.Row.Meta_id == DOOR);
            avatar.Warp(door.Position with { Z = door.Position.Z + 1 });
        });
        Await("the door", () => Door is { } door && Vector3.Distance(UnitManager.Instance!.PC!.p_Transform.Position, door.p_Transform.Position) < 2);
        TryTheDoor();
        Assert.Equal(QUEST, QuestHandler.MainQuestInfo?.MetaId);

        Realm.Game.Do(() =>
        {
            // An earlier version saved this use as if it had counted.
            Avatar avatar = Realm.Game.PlayerOf(character)!.Avatar!;
            Creature door = avatar.Zone.Creatures.Single(thing => thing.Row.Meta_id == DOOR);
            // The entry has X and Z with two decimals in the invariant culture: 3.5 and 12 become
            // "3.50 12.00" on a machine of any locale.
            character.Get<QuestLog>().Find(QUEST)!.Touched.Add(FormattableString.Invariant($"{door.Position.X:0.00} {door.Position.Z:0.00}"));
            Rewards.RaiseToLevel(avatar, 16, Realm.Game.Data);
        });
        Await("the level", () => QuestHandler.MainQuestInfo is { WaitLevelUp: false });
        HearOut();
        TryTheDoor();
        HearOut();
        Await("the next quest", () => QuestHandler.MainQuestInfo?.MetaId == NEXT);
    }

    void TryTheDoor()
    {
        Await("the door can be used", () => Door is { IsActive: true } && IsPlaying() && !Ui.IsOpenUI(eUI_TYPE.Dialog));
        PCController hero = UnitManager.Instance!.PC!;
        hero.LookAt(Door!.p_Transform.Position - hero.p_Transform.Position);
        Pass(1);
        Await("no lesson stops him", IsPlaying);
        Press("Space");
        Await("the key turns", () => hero.p_UnitState.IsGather(), atMost: 5);
        // The door turns inactive once it has been used. A second call therefore waits at the top
        // of this method until it is active again.
        Await("the door was tried", () => Door is { IsActive: false });
    }
}
