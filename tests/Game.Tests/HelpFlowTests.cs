/*
 * Plays two kinds of quest on the client and checks them against the server. Grow prepares the
 * character before the play starts, and m_isErrand tells it which test is running. One test hands
 * items to an NPC, one kind after the other. The other follows an outbreak part by part, reporting
 * the deeds straight to the server, and then goes back to where the character stood.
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
using zone_meta;

namespace Ardo;

/// <summary>Quests in which players help: items that an NPC needs, and an outbreak from which the player returns to where he was before.</summary>
public sealed class HelpFlowTests : FighterPlayer
{
    const int MEADOW = 21102001, DEEP = 21102003, ERRAND = 1017, HEDDA = 20301, THREAD = 30000220, COPPER = 30000214, CHESTS = 1403;

    /// <summary>
    /// Grow reads this while the character is being prepared, so a test has to set it before it
    /// calls Begin.
    /// </summary>
    bool m_isErrand;

    protected override DisplayUIType_e Opened => DisplayUIType_e.Skill;

    protected override void Grow(Character character)
    {
        base.Grow(character);
        // Takes the quest out of those already done, so that it can be played here.
        if (m_isErrand) character.DoneQuests.Remove(ERRAND);
        // Five of each kind: the NPC takes three, and the two that remain are counted in the test.
        foreach (int item in (int[])[THREAD, COPPER]) Realm.Game!.Inventory.Give(character, item, 5);
        int zone = m_isErrand ? DEEP : MEADOW;
        // The character starts at the zone's own start position, which is read from the server's
        // data.
        character.MoveTo(zone, Position.Of(Realm.Game!.Data.Find<zone_data>(zone)!.StartPosition));
    }

    [Fact]
    public void Items_are_handed_over_one_kind_after_the_other()
    {
        m_isErrand = true;
        Character fighter = Begin();
        Realm.Game!.Do(() =>
        {
            Avatar avatar = Realm.Game.PlayerOf(fighter)!.Avatar!;
            avatar.Warp(avatar.Zone.Creatures.First(creature => creature.Row.Meta_id == HEDDA).Position);
        });
        Await("the NPC", () => UnitManager.Instance!.GetUnitByUnitMetaID(HEDDA) is not null && IsPlaying());
        AutoPCLogic.TalkToNpc(UnitManager.Instance!.GetUnitByUnitMetaID(HEDDA)!);
        // The order matters, since the NPC asks for the thread first and for the copper after it.
        foreach (int item in (int[])[THREAD, COPPER])
        {
            string name = MetaTable.Instance.Get<item_meta.item_data>(item)!.ItemName!;
            Await("the NPC asks for " + name, () => Shown<ItemContributionUI>(eUI_TYPE.ItemContribution)?.m_lbName.Text == name);
            Press(name, () => Shown<ItemContributionUI>(eUI_TYPE.ItemContribution)?.m_btnConfirm);
            // 5 given less 3 handed over leaves 2. The sum covers items that are spread over
            // several stacks.
            Await("they are taken", () => fighter.Items.Where(held => held.MetaId == item).Sum(held => held.Count) == 2);
        }
        // The quest may wait for its reward or be complete already; both mean that all items were
        // accepted.
        Await("the quest is done", () => !Ui.IsOpenUI(eUI_TYPE.ItemContribution) && (QuestManager.IsReward(ERRAND) || QuestManager.IsComplete(ERRAND)));
    }

    [Fact]
    public void The_player_goes_to_an_outbreak_and_returns()
    {
        // At this time an outbreak begins in the meadow.
        RealmClock.Is(new(2026, 12, 29, 13, 44, 15, DateTimeKind.Utc));
        Character fighter = Begin();
        Await("the outbreak", () => QuestManager.OutBreakQuestMetaId != 0, atMost: 200);
        // Kept from before the warp, since the way back is measured against it.
        Vector3 before = Here;
        Press("its banner", () => Ui.Node.GetBelow<InGameQuestOutBreakNotice>()?.m_objRoot.GetBelow<Button>());
        Press("the way there", () => Shown<OutBreakWarpPopupUI>(eUI_TYPE.QuestOutBreakWarpPopup)?.Node.GetAll<Button>(below: true)
            .Find(button => button.Node.Name == "yes"));
        Await("the player is there", () => Vector3.Distance(before, Here) > 15);
        // Keeps the id of the current part in a variable and ends when the id is 0, so the number
        // of parts isn't written down.
        while (QuestManager.OutBreakQuestMetaId is not 0 and var part)
        {
            Realm.Game!.Do(() =>
            {
                quest_data row = Realm.Game.Data.Find<quest_data>(part)!;
                // The part with the chests keeps its target in a list, and the other parts keep it
                // in a field of their own.
                int target = part == CHESTS ? row.Objective_list1![0].Objective_meta_id : row.Objective_meta_id1;
                // Reports the full count in one go, so one call finishes the part.
                Realm.Game.ReportDeed(Realm.Game.PlayerOf(fighter)!.Avatar!, row.Objective_type1, target, row.Objective_count1);
            });
            // The id must have changed, to the next part or to 0; otherwise the loop would report
            // the same part twice.
            Await("the result", () => QuestManager.OutBreakQuestMetaId != part && Ui.IsOpenUI(eUI_TYPE.QuestOutBreakReward));
            Leave(eUI_TYPE.QuestOutBreakReward);
        }
        Press("the way back", () => Shown<OutBreakReturnPosition>(eUI_TYPE.QuestOutBreakReturnPosition)?.m_btnConfirm);
        Await("the player is back", () => Vector3.Distance(before, Here) < 1.5f);
    }

    static Vector3 Here => UnitManager.Instance!.PC!.p_Transform.Position;
}
