/*
 * Brings a fighter into awkward moments by acting on the server directly, then checks through the
 * client's windows and input that the player gets control back. Each test starts with Begin,
 * changes the server's state inside Game.Do and waits for the client to show the effect. PlayOn is
 * the common loop for getting through dialogues and rewards; HearAll, Wake and Walk build on it,
 * and Walk is the final proof that the character obeys the keys.
 */
using Ardo.Combat;
using Ardo.Data;
using Ardo.Quests;
using Ardo.Realm.Accounts;
using Ardo.Realm.MiniGames;
using Ardo.Realm.Quests;
using Ardo.Realm.Runs;
using Ardo.Realm.World;
using Ardo.Ui;
using Ardo.World;
using ardo_define;
using ardo_msg_matching;
using quest_meta;
using zone_meta;

namespace Ardo;

/// <summary>Two events at the same moment must not leave the player stuck.</summary>
public sealed class StuckPlayerTests : FighterPlayer
{
    /// <summary>
    /// STONE is an item id and HIDING a zone id. SLEEPY is the delay set for the sleep mode, and
    /// the test waits twice as long in a dialogue, so that a wrongly started rest would show.
    /// </summary>
    const int STONE = 30000009, HIDING = 21808005, SLEEPY = 2, BEANS = 1012;

    protected override DisplayUIType_e Opened => DisplayUIType_e.Inventory;

    static PCController Pc => UnitManager.Instance!.PC!;

    [Fact]
    public void Who_falls_as_he_stands_up_can_stand_up_again()
    {
        Character fighter = Begin();
        Realm.Game!.Do(() => Realm.Game.Inventory.Give(fighter, STONE, 2));
        Fall(fighter);
        StandUp();
        // Waits only for the end of death, not until he can move, so that the second fall comes
        // while he is still rising.
        Await("he begins to rise", () => !Pc.p_UnitState.IsDead());
        Pass(0.5f);
        Fall(fighter);
        StandUp();
        Await("he stands", () => Pc.p_UnitState.IsMoveAble());
    }

    /// <summary>A mini-game can end during its countdown, for example when all others leave. Its result must still close.</summary>
    [Fact]
    public void Game_that_ends_in_its_countdown_can_be_left()
    {
        Character fighter = Begin();
        Run game = null!;
        Realm.Game!.Do(() =>
        {
            // The run is created directly with the fighter as its only player. The start message
            // has to follow, since it carries the channel of the zone that the run has just got.
            game = new HideAndSeek(Realm.Game, Realm.Game.Data.Find<zone_data>(HIDING)!, [fighter], []);
            Realm.Game.PlayerOf(fighter)!.Send(new sn_matching_gamestart { Zone_meta_id = HIDING, Zonechannel_id = game.Zone.Channel });
        });
        // Both sides must have reached the countdown: the server's step alone wouldn't show that
        // the client has its window open when the game ends.
        Await("the count", () => game.Step == Event_Zone_Step_e.CountDown && Ui.IsOpenUI(eUI_TYPE.Countdown));
        Realm.Game.Do(game.End);
        Await("the result", () => Ui.IsOpenUI(eUI_TYPE.HideAndSeekGameResult));
        // The time limit of ten seconds is short, since the server would end the game by itself later.
        int frames = 0;
        Await("it is left", () =>
        {
            // Presses at the checks 0, 60, 120 and so on, so that a press which comes too early
            // for the window is followed by another.
            if (frames++ % 60 == 0) Press("Escape");
            return !Ui.IsOpenUI(eUI_TYPE.HideAndSeekGameResult);
        }, atMost: 10);
    }

    /// <summary>The connection breaks while the screen is dark because the server moves the character. The screen has to become bright again.</summary>
    [Fact]
    public void Screen_fades_in_after_a_disconnect_during_the_fade()
    {
        Character fighter = Begin();
        // The three delays let the connection break at different points of the darkness. All
        // rounds use the same character, so Walk at the end of each also shows that the next can
        // begin.
        foreach (float after in new[] { 0.1f, 0.6f, 1.1f })
        {
            // Warping to the character's own position causes the fade without changing the place.
            Realm.Game!.Do(() => Realm.Game.PlayerOf(fighter)!.Avatar!.Warp(Realm.Game.PlayerOf(fighter)!.Avatar!.Position));
            Await("it grows dark", () => Ui.IsOpenUI(eUI_TYPE.FadeScreen));
            Pass(after);
            BreakTheLine();
            Await("it is light", () => !Ui.IsOpenUI(eUI_TYPE.FadeScreen), atMost: 10);
            Walk();
        }
    }

    /// <summary>The sleep mode covers all windows without closing them, and doesn't start during a dialogue.</summary>
    [Fact]
    public void The_resting_screen_takes_nothing_away()
    {
        Character fighter = Begin();
        DataManager.Instance.Access<SystemOption>().SetGameOption(new() { SleepMode = true, SleepModeTime = SLEEPY });
        // Has to come after the option is stored, so that the input manager works with the new
        // delay.
        InputManager.Instance!.SetSleepModeOption();
        quest_data story = End(fighter);
        Await("thanks", () => Ui.IsOpenUI(eUI_TYPE.Dialog));
        Pass(2 * SLEEPY);
        Assert.True(Ui.IsOpenUI(eUI_TYPE.Dialog) && !Rests, "Whoever speaks is left alone.");
        PlayOn(() => QuestManager.IsComplete(story.Meta_id) && !IsTalk);

        // The rest may or may not have begun since the last dialogue closed, so waking is
        // conditional. The letters must be opened on an awake screen.
        if (Rests) Wake();
        Ui.Open(eUI_TYPE.MailBoxBoard);
        Await("rest over her letters", () => Rests && !Ui.IsHide(eUI_TYPE.SleepMode));
        Wake();
        Await("her letters", () => !Ui.IsHide(eUI_TYPE.MailBoxBoard));
        Leave(eUI_TYPE.MailBoxBoard);

        // Waits until the main camera is off as well. Only then does the next dialogue prove that
        // it brings the picture back.
        PlayOn(() => Rests && !CameraHandler.Instance!.MainCamera!.Enabled);
        End(fighter);
        Await("thanks, in the light", () => Ui.IsOpenUI(eUI_TYPE.Dialog) && CameraHandler.Instance!.MainCamera!.Enabled);
        Press("Escape");
        Await("the talk hurries to its end", () => !Ui.IsOpenUI(eUI_TYPE.Dialog), atMost: 10);
        PlayOn(() => Rests && !IsTalk);
        Wake();
        Walk();
    }

    /// <summary>Reads dialogues and takes rewards until none has come for a while.</summary>
    void HearAll()
    {
        int quiet = 0;
        // PlayOn evaluates this condition twice per check, and each evaluation counts. Without a
        // talk the count is 2 after the first check and 61 within the 31st, which ends the wait; a
        // dialogue or reward sets it back to 0.
        PlayOn(() => (quiet = IsTalk ? 0 : quiet + 1) > 60);
    }

    void Wake()
    {
        // Open talks are finished first, so that the drag across the screen reaches the resting
        // screen and not a dialogue.
        HearAll();
        Drag(new Vector2(300, 200), new(1100, 200));
        Await("the world", () => !Rests, atMost: 10);
        if (Ui.IsOpenUI(eUI_TYPE.SleepModeItem)) Leave(eUI_TYPE.SleepModeItem);
    }

    /// <summary>
    /// The reward window counts as talk too, so PlayOn presses Enter for both and HearAll waits
    /// until both are gone.
    /// </summary>
    static bool IsTalk => Ui.IsOpenUI(eUI_TYPE.Dialog) || Ui.IsOpenUI(eUI_TYPE.QuestReward);

    static bool Rests => Ui.IsOpenUI(eUI_TYPE.SleepMode);

    /// <summary>Completes the running main quest and returns it.</summary>
    quest_data End(Character fighter)
    {
        quest_data row = null!;
        Realm.Game!.Do(() =>
        {
            // Side quests may be running as well, but Single demands exactly one main quest and
            // throws otherwise. The row is returned after Do, so this relies on the action having
            // run by then.
            row = fighter.Get<QuestLog>().Running.Select(quest => Realm.Game.Data.Find<quest_data>(quest.Id)!).Single(quest => quest.Type == QuestType_e.Main);
            Realm.Game.ReportDeed(Realm.Game.PlayerOf(fighter)!.Avatar!, row.Objective_type1, row.Objective_meta_id1, Math.Max(1, row.Objective_count1));
        });
        return row;
    }

    void PlayOn(Func<bool> isSo)
    {
        int frames = 0;
        Await("it is over", () =>
        {
            // Presses on each 20th check at which the condition doesn't hold, and only if there is
            // something to read or take. A condition passed in must bear being evaluated twice per
            // check.
            if (!isSo() && ++frames % 20 == 0 && IsTalk) Press("Enter");
            return isSo();
        });
    }

    void Walk()
    {
        // A dialogue would keep the character from walking, so all are read first. The key is held
        // until the client's character is more than 1 away from its starting point.
        HearAll();
        Vector3 from = Pc.p_Transform.Position;
        Devices.Key("W", down: true);
        Await("she walks", () => Vector3.Distance(from, Pc.p_Transform.Position) > 1, atMost: 10);
        Devices.Key("W", down: false);
    }

    /// <summary>The next main quest continues in the town, where the character is.</summary>
    protected override void Grow(Character character) => Grow(character, 24, 850_000, BEANS);

    void Fall(Character who)
    {
        Realm.Game!.Do(() =>
        {
            Avatar avatar = Realm.Game.PlayerOf(who)!.Avatar!;
            // The avatar is both parties of the blow, so no enemy is needed. The death is decided
            // on the server, hence the wait for the client below.
            HitResolver.Damage(avatar, avatar, 1_000_000);
        });
        Await("he has fallen", () => Pc.p_UnitState.IsDead());
    }

    /// <summary>
    /// The button is looked up by a function that gives null as long as the revival window isn't
    /// shown.
    /// </summary>
    void StandUp() => Press("stand up", () => Shown<MsgBoxUI_Revival>(eUI_TYPE.MsgBoxRevival)?.m_btnResurrection);
}
