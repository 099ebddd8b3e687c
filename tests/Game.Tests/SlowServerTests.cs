/*
 * Checks auto-play while a proxy between client and server holds back the server's messages.
 * BeginAt puts the character just before a chosen quest of the main story, Follow lets auto-play
 * take it up and Achieve reports its aim as reached. A test then makes the line late at the
 * critical moment, lets time pass, checks what auto-play does and mostly makes the line prompt
 * again to see it go on. RunFrame heals the character in the meantime, so that no fight ends a
 * test early.
 */
using Ardo.Auto;
using Ardo.Data;
using Ardo.Quests;
using Ardo.Realm.Accounts;
using Ardo.Realm.World;
using Ardo.Ui;
using Ardo.World;
using ardo_define;
using quest_meta;
using unit_meta;
using zone_meta;

namespace Ardo;

/// <summary>Auto-play has to go on by itself when the server answers late.</summary>
public sealed class SlowServerTests : WarriorPlayer
{
    const int MASKS = 1016, THREAD = 1017, ENOUGH = 1018, LINES = 21102003, MEADOW = 21102001, STAG = 30000101;

    /// <summary>Seconds by which the server's messages are delayed. Without a delay auto-play goes on after one second.</summary>
    const float LATE = 6;

    /// <summary>
    /// Null until BeginAt has returned, which RunFrame has to allow for because frames already run
    /// during the start.
    /// </summary>
    Character m_brenna = null!;

    int m_frames;

    static AutoPlayManager Auto => AutoPlayManager.Instance;

    Avatar Avatar => Realm.Game!.PlayerOf(m_brenna)!.Avatar!;

    [Fact]
    public void He_follows_the_story_however_late_its_next_part_comes()
    {
        BeginAt(MASKS, level: 18);
        using StallingProxy line = Relay();
        Follow(MASKS);
        Achieve(MASKS);
        HearOut();
        Await("his reward", () => Ui.IsOpenUI(eUI_TYPE.QuestReward));
        // The line must be late before the reward is taken, so that the news of the next quest is
        // held back.
        line.BeLate(true);
        Press("Enter");
        Await("he takes it", () => !Ui.IsOpenUI(eUI_TYPE.QuestReward));
        Pass(LATE);
        // Auto-play must stay on without a quest to follow, hence the id 0.
        Assert.Equal((true, 0), (Auto.IsAutoQuest(), Auto.AutoQuestMetaId));
        line.BeLate(false);
        Await("he grows until the next part can begin",
            () => Auto.IsAutoQuest() && Auto.IsAutoType(eAUTO_TYPE.RepeatBattle) && QuestHandler.MainQuestInfo is { MetaId: THREAD, WaitLevelUp: true });
    }

    [Fact]
    public void He_begins_a_great_part_however_late_his_yes_is_answered()
    {
        BeginAt(ENOUGH, level: 24);
        using StallingProxy line = Relay();
        Follow(ENOUGH);
        Await("the question", () => Ui.IsOpenUI(eUI_TYPE.QuestMainAsk));
        line.BeLate(true);
        Await("his yes", () => !Ui.IsOpenUI(eUI_TYPE.QuestMainAsk));
        // Steps frame by frame instead of using Pass, so that a question which returns only for a
        // moment is caught.
        for (float passed = 0; passed < LATE; passed += Frame)
        {
            Step();
            Assert.False(Ui.IsOpenUI(eUI_TYPE.QuestMainAsk), $"he is asked again after {passed:0.0} s");
        }
        Assert.True(Auto.IsAutoQuest());
        line.BeLate(false);
        HearOut();
        Await("he follows it", () => Auto.IsAutoQuest() && Auto.AutoQuestMetaId == ENOUGH && QuestHandler.MainQuestInfo is { Fail: false });
    }

    /// <summary>
    /// The player stops auto-play during a fight, while the dialogue of a completed quest waits. Auto-play must not start again after the dialogue.
    /// </summary>
    [Fact]
    public void Who_stops_him_while_the_thanks_wait_has_stopped_him()
    {
        BeginAt(MASKS, level: 24);
        Follow(MASKS);
        Creature foe = null!;
        Realm.Game!.Do(() =>
        {
            // Starts a fight with the nearest living monster: one point of damage provokes it, and
            // its raised health keeps auto-play from ending the fight.
            foe = Avatar.Zone.Creatures.Where(one => one is { IsDead: false, Row.UnitType: UnitType_e.Monster })
                .MinBy(one => one.Position.DistanceTo(Avatar.Position))!;
            Avatar.Warp(foe.Position);
            HitResolver.Damage(foe, Avatar, 1);
            foe.Hp = 1_000_000;
        });
        Await("the fight", () => UnitManager.Instance!.PC!.IsBattle);
        Achieve(MASKS);
        Await("the thanks wait", () => QuestManager.Instance.GetQuestHandler.HasPendingDialog());
        Pass(1);
        // Confirms the starting point: the dialogue is held back and auto-play still runs when the
        // button is pressed.
        Assert.Equal((false, true), (Ui.IsOpenUI(eUI_TYPE.Dialog), Auto.IsAutoQuest()));
        Ui.Node.GetBelow<InGameInfoAutoButton>()!.OnClickAuto();
        Await("nobody bites him any more", () =>
        {
            // Repeated at each look, since other creatures may join in. The damage is ten times
            // the health given to the foe, and the list is made first so that deaths can't disturb
            // the search.
            Realm.Game.Do(() => Avatar.Zone.Creatures.Where(one => one is { IsDead: false, Enemy: not null }).ToList()
                .ForEach(one => HitResolver.Damage(one, Avatar, 10_000_000)));
            return Ui.IsOpenUI(eUI_TYPE.Dialog);
        });
        HearOut();
        Await("his reward", () => Ui.IsOpenUI(eUI_TYPE.QuestReward));
        Press("Enter");
        HearOut();
        // Auto-play would go on after one second, so six seconds of silence show that it has
        // really stopped.
        Pass(LATE);
        Assert.Equal((false, false), (Auto.IsAutoQuest(), Auto.IsAuto));
    }

    /// <summary>The server is already moving the character to another zone when auto-play wants to mount the vehicle. The refusal must not be shown.</summary>
    [Fact]
    public void Nobody_hears_that_he_may_not_ride_when_a_journey_begins()
    {
        BeginAt(MASKS, level: 24);
        Await("his mount", () => DataManager.Instance.Access<Vehicle>().IsEquipVehicle);
        using StallingProxy line = Relay();
        Vector3 far = default;
        Await("he may ride", () => IsPlaying() && AutoPCLogic.IsVechicleAble(UnitManager.Instance!.PC!));
        line.BeLate(true);
        Realm.Game!.Do(() =>
        {
            // The spawn point of the farthest creature makes the way long enough for a ride.
            Realm.World.Position position = Avatar.Zone.Creatures.MaxBy(one => one.Position.DistanceTo(Avatar.Position))!.Spawner.Centre;
            far = new((float)position.X, (float)position.Y, (float)position.Z);
            // The server moves the character now, but the client still believes it is in the old
            // zone because the line is late.
            Travel.Send(Avatar, MEADOW, Ardo.Realm.World.Position.Of(Realm.Game.Data.Find<zone_data>(MEADOW)!.StartPosition));
        });
        Assert.True(Auto.PlayAuto(new MoveControllerData(far, LINES)));
        Pass(1);
        line.BeLate(false);
        Await("the meadow", () =>
        {
            // Checked at each look, so a message box that appears at some point on the journey
            // fails the test and its text is reported.
            Assert.False(Ui.IsOpenUI(eUI_TYPE.MsgBox), string.Join(" | ", Texts));
            return DataManager.Instance.Access<Data.World>().ZoneMetaID == MEADOW && IsPlaying();
        });
    }

    /// <summary>
    /// Heals on every eighth frame. If the avatar is missing between two zones, the assignment is
    /// skipped and its right side isn't evaluated.
    /// </summary>
    protected override void RunFrame(float seconds)
    {
        base.RunFrame(seconds);
        // Keeps the character alive.
        if (m_brenna is not null && ++m_frames % 8 == 0) Realm.Game!.Do(() => Realm.Game.PlayerOf(m_brenna)?.Avatar?.Hp = Avatar.MaxHp);
    }

    /// <summary>
    /// Marks the main quests that come earlier by Order, not by id, as done, so the chosen quest is
    /// the next one.
    /// </summary>
    void BeginAt(int quest, short level) => m_brenna = Begin(character =>
    {
        character.Level = level;
        int order = Realm.Game!.Data.Find<quest_data>(quest)!.Order;
        character.DoneQuests.Clear();
        character.DoneQuests.AddRange(Realm.Game.Data.Rows<quest_data>().Values
            .Where(other => other.Type == QuestType_e.Main && other.Order < order).Select(other => other.Meta_id));
        Realm.Game.Inventory.Give(character, STAG, 1);
        character.MoveTo(LINES, Ardo.Realm.World.Position.Of(Realm.Game.Data.Find<zone_data>(LINES)!.StartPosition));
    });

    /// <summary>
    /// Starting auto-play yields false on purpose: only a later look that finds it on the right
    /// quest ends the wait.
    /// </summary>
    void Follow(int quest) => Await("his way", () =>
    {
        if (Ui.IsOpenUI(eUI_TYPE.Dialog)) HearOut();
        return Auto.IsAutoQuest() ? Auto.AutoQuestMetaId == quest : Auto.PlayQuest() && false;
    });

    /// <summary>
    /// Takes the aim from the single field, or from the first entry of the list if that field is 0,
    /// and reports the whole count as one deed.
    /// </summary>
    void Achieve(int quest) => Realm.Game!.Do(() =>
    {
        quest_data row = Realm.Game.Data.Find<quest_data>(quest)!;
        int aim = row.Objective_meta_id1 != 0 ? row.Objective_meta_id1 : row.Objective_list1![0].Objective_meta_id;
        Realm.Game.ReportDeed(Avatar, row.Objective_type1, aim, row.Objective_count1);
    });
}
