/*
 * Runs a table of interruptions in a single test, one case after another, with the same client and
 * character. For a case, Hold rewrites the quest log on the server, a reported deed and PlayTo (or
 * OpenGuide) bring the client to the chosen moment, Befall interrupts it, and GoOn plays until the
 * expected quest is running. The server's count of completions is checked last. Since the session
 * is shared, a case starts from the screen that the one before left, so GoOn must end with the
 * windows closed.
 */
using Ardo.CutScenes;
using Ardo.Data;
using Ardo.Dialogue;
using Ardo.Net;
using Ardo.Quests;
using Ardo.Realm.Accounts;
using Ardo.Realm.Net;
using Ardo.Realm.Quests;
using Ardo.Realm.Rules;
using Ardo.Realm.World;
using Ardo.Ui;
using Ardo.World;
using ardo_define;
using quest_meta;

namespace Ardo;

/// <summary>
/// A main quest is interrupted in a dialogue, cut-scene, reward or tutorial. Afterwards it has to go on from there, and its reward is given only once.
/// </summary>
public sealed class StoryInterruptionTests : GamePlayer
{
    /// <summary>
    /// FIRST, FIRE, SEDGE and GUIDE are quest ids. LOST and GIVEN_UP are ids of texts, whose
    /// translations tell Befall how far the client has got in noticing that the server is gone.
    /// </summary>
    const int FIRST = 1001, FIRE = 1007, SEDGE = 1014, GUIDE = 1501, LOST = 20034, GIVEN_UP = 20036;

    static readonly (int Quest, Moment Moment, Blow Blow)[] s_cases =
    [
        (FIRST, Moment.Thanks, Blow.RealmForLong),
        (FIRST, Moment.Thanks, Blow.Line), (FIRST, Moment.Reward, Blow.Line), (FIRST, Moment.NextTalk, Blow.Line),
        (FIRST, Moment.Thanks, Blow.Realm), (FIRST, Moment.Reward, Blow.Realm), (FIRST, Moment.NextTalk, Blow.Realm),
        (FIRST, Moment.Thanks, Blow.Leaves), (FIRST, Moment.Reward, Blow.Leaves), (FIRST, Moment.NextTalk, Blow.Leaves),
        (FIRE, Moment.Scene, Blow.Line), (FIRE, Moment.Scene, Blow.Realm), (FIRE, Moment.Scene, Blow.Leaves), (SEDGE, Moment.Scene, Blow.Line),
        (FIRST, Moment.Guide, Blow.Line), (FIRST, Moment.Guide, Blow.Leaves),
    ];

    Character m_brenna = null!;
    /// <summary>
    /// Set for each case together with m_quest, and put into the descriptions of the waits, so that
    /// a failure names the case it belongs to.
    /// </summary>
    string m_case = "";
    int m_quest;

    enum Moment { Thanks, Scene, Reward, NextTalk, Guide }

    /// <summary>
    /// Realm and RealmForLong differ in when the server returns: after the text LOST, or only after
    /// GIVEN_UP, when the player has to log in again.
    /// </summary>
    enum Blow { Line, Realm, RealmForLong, Leaves }

    static bool Plays => TimelineCutSceneManager.Instance?.IsPlay() == true;

    static bool Talks => Ui.IsOpenUI(eUI_TYPE.Dialog);

    /// <summary>
    /// Looked up at each use, because Befall replaces the server in the middle of a case and a
    /// stored reference would point to the disposed one.
    /// </summary>
    static bool Pays => Ui.IsOpenUI(eUI_TYPE.QuestReward);

    GameServer Game => Realm.Game!;

    [Fact]
    public void The_story_goes_on_after_every_interruption()
    {
        GameData data = GameData.Load(App.ContentFolder);
        foreach (quest_data quest in data.Rows<quest_data>().Values) quest.Min_level = 1;
        StartRealm(settings => settings with { Data = data });
        WalkToTheLobby();
        // The game data requires levels that a player would have reached by other quests.
        Game.Do(() => Game.Accounts.FindCharacter("Brenna")!.Level = 20);
        Start();
        HearOut();
        foreach ((int quest, Moment step, Blow blow) in s_cases)
        {
            (m_case, m_quest) = ($"{quest}, {step}, {blow}", quest);
            // The next main quest is the one with the smallest Order above this one's. A case
            // can't use the last main quest, since there would be no next one to wait for.
            quest_data row = data.Find<quest_data>(quest)!, next = data.Rows<quest_data>().Values
                .Where(other => other.Type == QuestType_e.Main && other.Order > row.Order).MinBy(other => other.Order)!;
            Hold(row);
            // The guide belongs to a quest that stays unfinished: no deed is reported, so the same
            // quest must still be running afterwards and its count of completions must be 0
            // instead of 1.
            if (step == Moment.Guide) OpenGuide();
            else
            {
                Game.Do(() => Game.ReportDeed(Avatar, row.Objective_type1, row.Objective_meta_id1, Math.Max(1, row.Objective_count1)));
                PlayTo(step);
            }
            Befall(blow);
            // GoOn would click through a dialogue without noticing whether it came at all, so its
            // return is checked here first.
            if (step == Moment.NextTalk) HearAgain(next);
            GoOn(step == Moment.Guide ? row : next);
            // A quest without an entry counts as 0, so a lost completion fails the check below
            // just as a double one does.
            int times = Game.Read(() => Game.Accounts.FindCharacter("Brenna")!.Get<QuestLog>().Done.GetValueOrDefault(quest)?.Times ?? 0);
            Assert.True(times == (step == Moment.Guide ? 0 : 1), $"{m_case}: done {times} times");
        }
    }

    Avatar Avatar => Game.PlayerOf(m_brenna)!.Avatar!;

    /// <summary>Sets the character's main quest to this one.</summary>
    void Hold(quest_data row)
    {
        Game.Do(() =>
        {
            // The character is fetched again for each case, since an earlier case may have
            // restarted the server. Clearing Done as well lets the same quest be used by many
            // cases, with its count starting from nothing.
            m_brenna = Game.Accounts.FindCharacter("Brenna")!;
            QuestLog log = m_brenna.Get<QuestLog>();
            log.Running.Clear();
            log.Done.Clear();
            foreach (quest_data before in Game.Data.Rows<quest_data>().Values.Where(other => other.Type == QuestType_e.Main && other.Order < row.Order))
                log.Done[before.Meta_id] = new(1, Game.Now);
            log.Running.Add(new() { Id = row.Meta_id, Began = Game.Now, Counts = [0] });
            log.Running.Add(new() { Id = GUIDE, Began = Game.Now, Counts = [0] });
            Game.Get<QuestTracker>().SendAll(Avatar);
        });
        // The log was changed on the server only. Without this wait, PlayTo could take a dialogue
        // or quest left from the previous case for the awaited moment.
        Await($"{m_case}: its beginning",
            () => QuestHandler.MainQuestInfo?.MetaId == row.Meta_id && QuestManager.IsProgress(GUIDE) && IsPlaying() && !Talks && !Pays && !Plays);
    }

    /// <summary>Plays on until this moment has come.</summary>
    void PlayTo(Moment step) => Await($"{m_case}: the moment", () =>
    {
        // The moment is tested before anything is pressed, so the window or scene is still open
        // when the blow falls. NextTalk differs from Thanks in that the client's main quest must
        // already be another one than m_quest.
        bool comes = step switch
        {
            Moment.Scene => Plays,
            Moment.Reward => Pays,
            Moment.Thanks => Talks,
            _ => Talks && QuestHandler.MainQuestInfo is { } story && story.MetaId != m_quest,
        };
        if (!comes) Act();
        return comes;
    });

    void OpenGuide()
    {
        // Relies on the GUIDE quest, which Hold has put among the running ones.
        Ui.Open(eUI_TYPE.Inventory);
        Await($"{m_case}: the guide", () => TutorialManager.Instance.IsGuide);
    }

    void Act()
    {
        // At most one thing is done per call, and a dialogue goes first. The reward is taken only
        // once its button is enabled and visible; until then the calls leave the reward window
        // alone.
        if (Talks) Press("Enter");
        else if (Pays && Shown<QuestRewardUI>(eUI_TYPE.QuestReward)?.m_successItem.m_btnRecv is { isEnabled: true, Node.ActiveInTree: true } take)
            take.Clicked.Invoke();
        else if (Ui.IsOpenUI(eUI_TYPE.StorePackagePopup)) Press("Escape");
    }

    void Befall(Blow blow)
    {
        // The cases that restart the server or log in again return early, because they have
        // already waited for a sign of the interruption. Only Line goes on to the wait at the end,
        // without which the following checks could still see the old, intact connection.
        switch (blow)
        {
            case Blow.Line:
                NetworkManager.Instance!.ForceReConnect();
                break;
            case Blow.Realm:
                // The client notices the lost connection before the server ends.
                NetworkManager.Instance!.ForceReConnect();
                HasNetwork = false;
                Realm.Dispose();
                AwaitText(LocalizeText.Translation(LOST));
                StartRealm();
                HasNetwork = true;
                return;
            case Blow.RealmForLong:
                NetworkManager.Instance!.ForceReConnect();
                HasNetwork = false;
                Realm.Dispose();
                // The server stays away until the client stops trying, so starting it again isn't
                // enough: the message is confirmed and the player logs in anew.
                AwaitText(LocalizeText.Translation(GIVEN_UP));
                StartRealm();
                HasNetwork = true;
                Confirm();
                ComeBack();
                return;
            case Blow.Leaves:
                NetworkManager.Instance!.cq_auth_logout(eSceneTrasition.Login);
                ComeBack();
                return;
        }
        Await($"{m_case}: the game notices", () => NetworkManager.Instance!.p_ReConnect != 0);
    }

    void ComeBack()
    {
        // Needs a client that is on its way to the title. It returns right after the start button
        // is pressed; waiting for the world is left to HearAgain and GoOn.
        Await($"{m_case}: the title", () => SceneNow == eSCENE_TYPE.Login && Title is { m_BtnLogin.Node.ActiveInTree: true });
        LogIn("anna", "secret");
        Await($"{m_case}: the characters", () => SceneNow == eSCENE_TYPE.Lobby && Says("Brenna"));
        Press("the start", () => Selection.m_BtnStart);
    }

    /// <summary>Waits until the zone has been loaded for some time and the interrupted dialogue opens again.</summary>
    void HearAgain(quest_data next)
    {
        int quiet = 0;
        Await($"{m_case}: how \"{next.Meta_name}\" begins", () =>
        {
            bool there = NetworkManager.Instance is { IsConnected: true, p_ReConnect: 0 } && SceneNow == eSCENE_TYPE.InGame
                && GameManager.Instance?.p_LoadedState == GameManager.LOAD_STATE.LOAD_COMPLETE;
            // Counts checks in a row and falls back to 0 when the connection or the zone is lost.
            // Nothing is pressed here, so the dialogue has to open by itself and still be open
            // after more than 120 such checks.
            quiet = there ? quiet + 1 : 0;
            return quiet > 120 && Talks && QuestHandler.MainQuestInfo?.MetaId == next.Meta_id;
        });
    }

    /// <summary>Does what the screen offers until the next main quest has begun and no window is open.</summary>
    void GoOn(quest_data next)
    {
        int quiet = 0;
        Await($"{m_case}: \"{next.Meta_name}\"", () =>
        {
            Act();
            // Closes menus such as the inventory from OpenGuide, but not while a guide is running,
            // since it may need them.
            if (Ui.IsOpenMenu() && !TutorialManager.Instance.IsGuide) Ui.UICloseAllMenu();
            bool free = NetworkManager.Instance is { IsConnected: true, p_ReConnect: 0 } && IsPlaying() && !Talks && !Pays && !Plays && !Ui.IsOpenPopup()
                && QuestHandler.MainQuestInfo is { IsAbleQuest: true } story && story.MetaId == next.Meta_id && Says(next.Meta_name);
            // One calm check could fall between two windows, for example after a dialogue and
            // before its reward. Therefore 31 in a row are needed, and a single disturbed one
            // starts the count again.
            quiet = free ? quiet + 1 : 0;
            return quiet > 30;
        });
    }
}
