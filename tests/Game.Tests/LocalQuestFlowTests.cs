/*
 * Covers quests that begin or end outside the usual dialogue, and the notice at exits to zones
 * that the story hasn't opened yet. Each test first arranges the quest log and the position in the
 * realm, waits until the client has arrived in the zone, and then acts through windows, keys,
 * auto-play or client requests. The order matters: the quests that lock or offer something are
 * changed before the character travels, and dialogues that open on arrival are heard out before
 * the test goes on.
 */
using Ardo.Auto;
using Ardo.Data;
using Ardo.Net;
using Ardo.Quests;
using Ardo.Realm.Accounts;
using Ardo.Realm.Quests;
using Ardo.Realm.World;
using Ardo.Social;
using Ardo.Ui;
using Ardo.World;
using ardo_define;
using quest_meta;

namespace Ardo;

/// <summary>Local quests, which begin when the player comes near and are completed without a dialogue, and zones that are still locked.</summary>
public sealed class LocalQuestFlowTests : FighterPlayer
{
    const int ITEM_NINE = 1451, TEASEL = 20202, MANNERS = 1013, BEANS = 1012, ABOVE_COPPERDEEP = 1015, MEADOW = 21102001;

    [Fact]
    public void Whoever_comes_by_does_it_and_finds_it_in_the_journal()
    {
        Character character = Begin();
        quest_data row = Realm.Game!.Data.Find<quest_data>(ITEM_NINE)!;
        Avatar Avatar() => Realm.Game.PlayerOf(character)!.Avatar!;
        // Arrives 20 away from the quest's start, which is outside its area. The quest is then on
        // offer but hasn't begun, and the later warp to a distance of 8 begins it.
        Realm.Game.Do(() => Travel.Send(Avatar(), row.StartZone, new(row.StartPos_X + 20, 0, row.StartPos_Z)));
        Await("the meadow", () => DataManager.Instance.Access<Data.World>().ZoneMetaID == row.StartZone && IsPlaying());
        Assert.True(DataManager.Instance.Access<Data.Quest>().GetTryProvideQuest(ITEM_NINE, out _));
        // Warps the character into the quest's area.
        Realm.Game.Do(() => Avatar().Warp(new(row.StartPos_X + 8, 0, row.StartPos_Z)));
        Await("its name and what it asks for", () => Says(row.Meta_name) && Says(row.Objective_string1));
        Await("what one reads there", () => Says("one traveller"));
        Assert.False(Ui.IsOpenUI(eUI_TYPE.Dialog));
        Look("wayside");
        // Reports the whole count of the objective at once, so one call fulfils the quest however
        // many deeds it asks for.
        Realm.Game.Do(() => Realm.Game.ReportDeed(Avatar(), row.Objective_type1, row.Objective_meta_id1, row.Objective_count1));
        Press("the reward", () => Shown<QuestRewardUI>(eUI_TYPE.QuestReward)?.m_successItem.m_btnRecv);
        Await("it is done", () => QuestManager.IsComplete(ITEM_NINE));
        Assert.True(character.Get<QuestLog>().Done.ContainsKey(ITEM_NINE));
        // The journal gets the quest's id when it opens, and the wait below checks that it has
        // chosen that quest and lists it as complete.
        QuestJournalUI journal = Ui.Open<QuestJournalUI, QuestJournalParam>(eUI_TYPE.QuestJournal, new(ITEM_NINE, 0))!;
        Await("its place in the journal", () => journal.m_list.ChosenData is { QuestMetaID: ITEM_NINE, State: QuestJournalUI.eQuestState.Complete }
            && Says(row.Meta_name));
        Look("places");
    }

    /// <summary>When an NPC asks for a gesture, the window with the gestures opens by itself.</summary>
    [Fact]
    public void Whoever_speaks_to_Teasel_is_asked_to_bow()
    {
        Character character = Begin();
        quest_data row = Realm.Game!.Data.Find<quest_data>(MANNERS)!;
        Avatar Avatar() => Realm.Game.PlayerOf(character)!.Avatar!;
        Realm.Game.Do(() =>
        {
            QuestLog log = character.Get<QuestLog>();
            // Takes the story back to this quest: running main quests are dropped, and this one
            // and those with a higher or equal order no longer count as done. If this quest has
            // order 13, then 13, 14 and so on are open, while 12 stays done.
            log.Running.RemoveAll(record => Realm.Game.Get<QuestTracker>().RowOf(record.Id)!.Type == QuestType_e.Main);
            foreach (quest_data later in Realm.Game.Data.Rows<quest_data>().Values.Where(later => later.Type == QuestType_e.Main && later.Order >= row.Order))
                log.Done.Remove(later.Meta_id);
            // Makes the warp point beside the character its respawn point. Otherwise the game would ask the player whether to do that.
            Ardo.Realm.World.Position hers = new(-12, 0, -9);
            character.SavedWarpPoint = Realm.Game.Data.Find<zone_meta.zone_data>(row.Zone_meta_id)!.WarpPointLists!
                .MinBy(id => Ardo.Realm.World.Position.Of(Realm.Game.Data.Find<warppoint_meta.warppoint_data>(id)!.Position!).DistanceTo(hers));
            Travel.Send(Avatar(), row.Zone_meta_id, hers);
        });
        Await("the fen", () => DataManager.Instance.Access<Data.World>().ZoneMetaID == row.Zone_meta_id && IsPlaying());
        // A dialogue may open on arrival and would keep the player from being free to act, so it
        // is heard out before Teasel is looked for.
        HearOut();
        Await("Teasel", () => UnitManager.Instance?.GetUnitByUnitMetaID(TEASEL) is not null && IsPlaying());
        InGameGestureUI? Window() => Shown<InGameGestureUI>(eUI_TYPE.InGameGesture);
        void Speak()
        {
            // Sends the request to talk directly, so the character needn't walk up to her. The
            // window is ready only when three gestures are visible.
            Ardo.Net.NetworkManager.Instance!.cq_talk_npc(UnitManager.Instance!.GetUnitByUnitMetaID(TEASEL)!.p_UnitData.InstantID);
            Await("what the character can show", () => Window()?.m_listGesture.Count(gesture => gesture.Node.ActiveInTree) == 3);
        }

        // The player can leave without a gesture, and speak to her again.
        Speak();
        Press("not now", () => Window()?.m_Exit);
        // The window, the controls and the camera must all be released. If the camera were still
        // in the talk, the second conversation would begin from a state that the first one left
        // behind.
        Await("she waits", () => !Ui.IsOpenUI(eUI_TYPE.InGameGesture) && IsPlaying() && !CameraHandler.Instance!.IsNpcTalkState);
        Speak();
        Look("gesture");
        // The wrong gesture is tried first: it has to bring a message and leave the window open,
        // so that the player can choose again.
        Press("a cheer", () => Window()!.m_listGesture.Find(gesture => gesture.m_lbName.Text == "Cheer")?.m_Button);
        Await("it was friendly", () => Window()?.m_ErrorMessage.Node.ActiveInTree == true);
        double begun = Clock.Time;
        Await("another try", () => Window()?.m_ErrorMessage.Node.ActiveInTree == false);
        // The message should stay for about one second. The range leaves room for the frames
        // between its change and the moment a wait notices it.
        Assert.InRange(Clock.Time - begun, 0.9, 1.2);
        // Counts from the same moment as above, when the message appeared. The bow is pressed only
        // after three seconds, when the cheer has ended.
        Await("the end of the cheer", () => Clock.Time - begun > 3);
        Press("a bow", () => Window()!.m_listGesture.Find(gesture => gesture.m_lbName.Text == "Bow")?.m_Button);
        Await("the window has gone", () => Window() is null || !Ui.IsOpenUI(eUI_TYPE.InGameGesture));
        HearOut();
        Press("the reward", () => Shown<QuestRewardUI>(eUI_TYPE.QuestReward)?.m_successItem.m_btnRecv);
        Await("manners", () => QuestManager.IsComplete(MANNERS));
    }

    /// <summary>
    /// Monsters live near the ferry to a locked zone. A player who only fights there isn't told that the zone is locked. A player who waits at the ferry is
    /// told which quest unlocks the zone.
    /// </summary>
    [Fact]
    public void Whoever_wants_to_go_reads_which_part_of_the_story_opens_the_way()
    {
        Character character = Begin();
        Avatar Avatar() => Realm.Game!.PlayerOf(character)!.Avatar!;
        Realm.Game!.Do(() =>
        {
            // Without this quest the way to the fen is locked, and it is the quest that the notice
            // has to name at the end.
            character.Get<QuestLog>().Done.Remove(BEANS);
            Travel.Send(Avatar(), MEADOW, new(18.2, 0, -9.6));
        });
        Await("the meadow", () => DataManager.Instance.Access<Data.World>().ZoneMetaID == MEADOW && IsPlaying());
        HearOut();
        // Sets the last fight one minute into the future, so the character counts as fighting
        // during the whole walk to the ferry and the notice is held back.
        Realm.Game.Do(() => Avatar().LastFightAt = Avatar().Zone.Now.AddMinutes(1));
        Vector3 ferry = DataManager.Instance.Access<Data.World>().GetExits(MEADOW).Single(exit => exit.ZoneMetaId == 21102002).Position.AsVector3();
        Assert.True(AutoPlayManager.Instance.PlayAuto(new MoveControllerData(ferry, MEADOW)));
        Await("the end of the pier", () => !AutoPlayManager.Instance.IsAuto);
        // The notice gets 60 frames to appear. A check right after the arrival would prove little,
        // since the notice might only be late.
        for (int i = 0; i < 60; i++) Step();
        Assert.False(Says("This way lies"));

        // The fight now lies far in the past. The character hasn't moved, so standing at the ferry
        // alone has to bring the notice.
        Realm.Game.Do(() => Avatar().LastFightAt = default);
        AwaitText("This way lies Greywater Fen. First finish “The fare is beans”.");
        Look("pier");
    }

    /// <summary>A player who runs towards the exit to a locked zone is told which quest unlocks the zone, even without stopping exactly at the exit.</summary>
    [Theory]
    [InlineData(18.2, -9.6, 21102002, "Greywater Fen")]
    [InlineData(26.5, 58, 21102003, "Copperdeep")]
    public void Whoever_runs_up_to_a_closed_way_reads_it_too(double x, double z, int zone, string name)
    {
        Character character = Begin();
        Realm.Game!.Do(() =>
        {
            // Both quests are taken back in either case, so the same setup locks the fen and
            // Copperdeep. The given coordinates only choose where the run starts.
            foreach (int part in new[] { BEANS, ABOVE_COPPERDEEP }) character.Get<QuestLog>().Done.Remove(part);
            Travel.Send(Realm.Game.PlayerOf(character)!.Avatar!, MEADOW, new(x, 0, z));
        });
        Await("the meadow", () => DataManager.Instance.Access<Data.World>().ZoneMetaID == MEADOW && IsPlaying());
        HearOut();
        PCController runner = UnitManager.Instance!.PC!;
        Vector3 way = DataManager.Instance.Access<Data.World>().GetExits(MEADOW).Single(exit => exit.ZoneMetaId == zone).Position.AsVector3();
        Vector3 last = default;
        int stands = 0;
        bool there = false;
        Await("he can't go on", () =>
        {
            Vector3 here = runner.p_Transform.Position;
            // Counts checks in a row in which the character moved less than 0.01, and any real
            // step sets the count back to 0. The wait ends at 11, so a short stop on the way isn't
            // taken for the end.
            stands = Vector3.Distance(last, here) < 0.01f ? stands + 1 : 0;
            last = here;
            // The key stays pressed after the character has arrived, as a player would do.
            there |= Vector3.Distance(way, here) < 1;
            // The direction is worked out anew until the character has once been within 1 of the
            // exit. After that the last keys stay down. Otherwise he would turn back whenever he
            // ran past the exit.
            if (!there) Hold(CameraHandler.Instance!.TurnToCamera(way - here));
            return stands > 10;
        });
        // With a zero direction no part exceeds the limit, so all four keys are released.
        Hold(Vector3.Zero);
        AwaitText($"This way lies {name}.");
    }

    /// <summary>
    /// Turns a direction into the keys W, A, S and D. Two neighbouring keys go down together if
    /// both parts exceed 0.38, the sine of about 22 degrees, which gives eight directions. For
    /// example, X 0.6 and Z 0.8 press D and W, while X 0.3 and Z 0.95 press only W. Keys below the
    /// limit are released in the same pass, so no earlier direction remains.
    /// </summary>
    void Hold(Vector3 stick)
    {
        stick = SpaceMath.Normalize(stick);
        foreach ((string key, float along) in new[] { ("W", stick.Z), ("S", -stick.Z), ("D", stick.X), ("A", -stick.X) }) Devices.Key(key, down: along > 0.38f);
    }
}
