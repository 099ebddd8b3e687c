using Ardo.Auto;
using Ardo.Data;
using Ardo.Net;
using Ardo.Quests;
using Ardo.Realm.Accounts;
using Ardo.Realm.Quests;
using Ardo.Ui;
using quest_meta;

namespace Ardo;

/// <summary>The quests of the Maribel event, whose rewards are taken in the event's window.</summary>
public sealed class MaribelQuestFlowTests : WarriorPlayer
{
    const int TOWN = 21401001, MEADOW = 21102001, MOON = 1301, WOLF = 1303;

    /// <summary>Auto-play completes the event's quest in any zone, and then walks to the NPC where its reward is taken.</summary>
    [Theory]
    [InlineData(MOON, TOWN)]
    [InlineData(WOLF, MEADOW)]
    public void The_character_that_follows_an_evening_goes_for_its_reward(int evening, int zone)
    {
        Character brenna = Begin(character =>
        {
            quest_data row = Realm.Game!.Data.Find<quest_data>(evening)!;
            character.Get<QuestLog>().Running.Add(new() { Id = evening, Began = Realm.Game.Now, Counts = [row.Objective_count1 - 1] });
            character.MoveTo(zone, Ardo.Realm.World.Position.Of(Realm.Game.Data.Find<zone_meta.zone_data>(zone)!.StartPosition));
        });
        Assert.True(AutoPlayManager.Instance.PlayAuto(new QuestControllerData(evening)));
        Realm.Game!.Do(() =>
        {
            quest_data row = Realm.Game.Data.Find<quest_data>(evening)!;
            Realm.Game.ReportDeed(Realm.Game.PlayerOf(brenna)!.Avatar!, row.Objective_type1, row.Objective_meta_id1, 1);
        });
        Await("the evening is done", () => QuestManager.IsReward(evening));
        Await("Maribel's window", () => Ui.IsOpenUI(eUI_TYPE.QuestEvent));
        Await("the character waits", () => !AutoPlayManager.Instance.IsAuto);
        Press("the reward", () => Shown<EventQuestUI>(eUI_TYPE.QuestEvent)?.m_evenings.m_list.Rows.OfType<QuestJournalMaribelInfo>()
            .First(row => row.Data.questData.Meta_id == evening).m_btnAction);
        HearOut();
        Press("thanks", () => Shown<Items.MailRewardDirectUI>(eUI_TYPE.MailRewardDirect)?.m_btnConfirm);
        Await("she is paid", () => QuestManager.IsComplete(evening));
        Await("Maribel's window again", () => Ui.IsOpenUI(eUI_TYPE.QuestEvent));
        Leave(eUI_TYPE.QuestEvent);
        // No other quest follows one outside of the story that the player has chosen, as long as he is there.
        int frames = 0;
        Await("auto-play is over", () =>
        {
            if (frames++ % 60 == 0) Press("C");
            return AutoPlayManager.Instance is { IsAuto: false, IsWaitingForPlayer: false } auto && !auto.IsAutoQuest();
        });
    }

    /// <summary>
    /// A completed quest of the event stays on the quest board after a login, after a change of zone and after a new quest list. Auto-play fetches its reward
    /// once the main quest has to wait. If the player doesn't take the reward, auto-play doesn't try again.
    /// </summary>
    [Fact]
    public void The_reward_of_an_evening_is_fetched_after_a_new_login_and_from_another_zone()
    {
        Character brenna = Begin(character =>
        {
            quest_data row = Realm.Game!.Data.Find<quest_data>(WOLF)!;
            character.Get<QuestLog>().Running.Add(new() { Id = WOLF, Began = Realm.Game.Now, Counts = [row.Objective_count1], Rewardable = true });
            character.MoveTo(TOWN, Ardo.Realm.World.Position.Of(Realm.Game.Data.Find<zone_meta.zone_data>(TOWN)!.StartPosition));
        });
        Await("the board lists the evening", IsListed);
        Realm.Game!.Do(() => Realm.Game.Get<QuestTracker>().Refresh(Realm.Game.PlayerOf(brenna)!.Avatar!));
        for (int frame = 0; frame < 30; frame++) Step();
        Assert.True(IsListed());

        // A player who closes the window at once doesn't want to see it again.
        Await("the evening on the board", () => !ClosedOffer() && Entry() is { } entry && IsInReach(entry.m_btnSelect));
        Tap(Entry()!.m_lbTitle.Node.Get<UiRect>()!);
        Await("Maribel's window", () => !ClosedOffer() && Ui.IsOpenUI(eUI_TYPE.QuestEvent));
        Leave(eUI_TYPE.QuestEvent);
        for (int frame = 0; frame < 120; frame++)
        {
            Step();
            Assert.False(Ui.IsOpenUI(eUI_TYPE.QuestEvent));
        }

        NetworkManager.Instance!.cq_move_warppoint(MetaTable.Instance.Get<zone_meta.zone_data>(MEADOW)!.WarpPointLists[0], MEADOW);
        Await("the meadow", () => DataManager.Instance.Access<Data.World>().ZoneMetaID == MEADOW && IsPlaying());
        Await("the board lists the evening there", IsListed);

        QuestHandler.MainQuestInfo!.WaitLevelUp = true;
        Assert.True(AutoPlayManager.Instance.PlayQuest());
        Await("Maribel's window", () => Ui.IsOpenUI(eUI_TYPE.QuestEvent));
        Await("the character waits", () => !AutoPlayManager.Instance.IsAuto);
        Leave(eUI_TYPE.QuestEvent);
        Await("the character does something else", () => AutoPlayManager.Instance.IsAuto);
        Assert.False(AutoPlayManager.Instance.IsApproach || AutoPlayManager.Instance.IsAutoQuest(WOLF));
        Assert.True(IsListed());

        // The shop's offer of the day opens some time after the login.
        bool ClosedOffer()
        {
            if (!Ui.IsOpenUI(eUI_TYPE.StorePackagePopup)) return false;
            Press("Escape");
            return true;
        }

        static GameBoardQuestItem? Entry() => Shown<GameBoardUI>(eUI_TYPE.GameBoard)?.Node.GetAll<GameBoardQuestItem>(below: true)
            .Find(item => item.m_lbTitle.Text == MetaTable.Instance.Get<quest_data>(WOLF)!.Meta_name);

        static bool IsListed() => GameBoardQuest.GetQuests().Exists(quest => quest.MetaId == WOLF) && QuestManager.IsReward(WOLF);
    }

    /// <summary>When the player buys the premium rewards, those of all completed quests can be taken at once.</summary>
    [Fact]
    public void All_greater_rewards_are_taken_at_once()
    {
        Character brenna = Begin(character =>
        {
            QuestLog log = character.Get<QuestLog>();
            (log.CycleBegan, log.PremiumUntil) = (Realm.Game!.Calendar.Today, Realm.Game.Calendar.Today.AddDays(7));
            foreach (int evening in (int[])[MOON, MOON + 1]) log.Done[evening] = new(1, Realm.Game.Now);
        });
        long gold = brenna.Gold;
        Ui.Open(eUI_TYPE.QuestEventPopup, EventQuestUI.eUIType.Popup);
        Press("all rewards", () => Shown<EventQuestUI>(eUI_TYPE.QuestEventPopup)?.m_evenings.m_btnAll);
        Await("both are paid", () => brenna.Gold >= gold + (2 * 1040) && Ui.IsOpenUI(eUI_TYPE.MailRewardDirect));
        Assert.Equal([MOON, MOON + 1], brenna.Get<QuestLog>().Premium.Keys.Order());
        Assert.False(Shown<EventQuestUI>(eUI_TYPE.QuestEventPopup)!.m_evenings.m_btnAll.Node.Active);
    }
}
