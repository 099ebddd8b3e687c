/*
 * Plays a character through the client against a realm in the same process and checks that both
 * still agree after an interruption. The first test crosses each entry of Moments with each Blow:
 * the entry brings the situation about, Befall interrupts it, and ComeHome returns to the main
 * screen and tries walking, striking, chatting and the gold. Key and Push note the last key and
 * the last button's place, which Befall repeats, so both are reset before each case. The second
 * test swaps weapons shortly after an equip request and compares the two sides.
 */
using Ardo.Combat;
using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Realm.Accounts;
using Ardo.Realm.MiniGames;
using Ardo.Realm.Quests;
using Ardo.Realm.World;
using Ardo.Tests;
using Ardo.Ui;
using Ardo.World;
using ardo_define;
using ardo_msg_chatting;
using ardo_msg_matching;
using ardo_msg_party;
using item_meta;
using money_meta;
using quest_meta;
using warppoint_meta;
using zone_meta;

namespace Ardo;

/// <summary>
/// In each situation something interrupts the player: the connection breaks, an invitation arrives, or a key or button is pressed twice. Afterwards the screen
/// must not be dark, Escape must lead back to the main screen, and the character must be able to move, attack and chat, in the state that the server has.
/// </summary>
public sealed class InterruptionTests : FighterPlayer
{
    const int TOWN = 21401001, MEADOW = 21102001, HIDING = 21808005, BEANS = 1012, SLEEPY = 2, AXE = 21010411;

    /// <summary>Frames between two presses of Escape.</summary>
    const int HAND = 24;

    /// <summary>Windows that open and close by themselves.</summary>
    static readonly eUI_TYPE[] s_passing = [eUI_TYPE.MenuCommonForm, eUI_TYPE.InGameNotice, eUI_TYPE.CombatPowerPopUp, eUI_TYPE.RoleSkill];

    /// <summary>Keys of skills. The normal attack's key would talk to an NPC that stands near.</summary>
    static readonly string[] s_skills = ["One", "Two", "Three"];

    Character m_fighter = null!;
    TestClient m_other = null!;
    /// <summary>
    /// m_last is what Key pressed last, or empty if the situation was reached without it. m_case
    /// names the situation and the blow in messages, and is also the text that Speak sends.
    /// </summary>
    string m_last = "", m_case = "";
    Vector2 m_place;
    int m_steps;
    /// <summary>
    /// The windows of the main screen, noted once before the first case. IsHome tolerates no
    /// others, so this must be filled while nothing else is open.
    /// </summary>
    eUI_TYPE[] m_home = [];

    enum Blow { Line, Invitation, Key, Mouse }

    static PCController Pc => UnitManager.Instance!.PC!;

    static int Here => DataManager.Instance.Access<Data.World>().ZoneMetaID;

    /// <summary>
    /// Passing windows are left out because they could come or go between two looks and make the
    /// comparison with m_home unsteady.
    /// </summary>
    static eUI_TYPE[] Windows => [.. Ui.UIRepository2D.All.Select(window => window.GetUIType()).Except(s_passing).Order()];

    protected override DisplayUIType_e Opened => DisplayUIType_e.Inventory;

    /// <summary>The situations: name, how the player gets there, and how the test recognises it.</summary>
    (string What, Action Begin, Func<bool> IsSo)[] Moments =>
    [
        ("stands", static () => { }, IsPlaying),
        ("bag", () => Key("B"), () => Ui.IsOpenUI(eUI_TYPE.Inventory)),
        ("map", () => Key("M"), () => Ui.IsOpenUI(eUI_TYPE.WorldMap)),
        ("skills", () => Key("T"), () => Ui.IsOpenUI(eUI_TYPE.Skill)),
        ("letters", () => Open(DisplayUIType_e.Mail), () => Ui.IsOpenUI(eUI_TYPE.MailBoxBoard)),
        ("journal", () => Open(DisplayUIType_e.QuestJournal), () => Ui.IsOpenUI(eUI_TYPE.QuestJournal)),
        ("options", () => Open(DisplayUIType_e.Option), () => Ui.IsOpenUI(eUI_TYPE.OptionMain)),
        ("a price", () =>
        {
            // Open leaves m_last empty, so the Key blow presses nothing here. Push notes the
            // purchase button's place, and the Mouse blow taps there twice.
            Open(DisplayUIType_e.Store);
            Push("m_btnPurchase");
        }, () => Ui.IsOpenUI(eUI_TYPE.StoreMsgBox)),
        ("more room", () =>
        {
            Key("B");
            Push("more");
        }, () => Ui.IsOpenUI(eUI_TYPE.SlotExtend)),
        ("writes", () =>
        {
            // Type doesn't touch m_last, so the Key blow repeats Enter while the chat box holds an
            // unfinished text.
            Key("Enter");
            Type("Is there");
        }, () => Input.Writing),
        ("sits", () => Key("X"), () => Pc.p_UnitState.IsSit()),
        ("leaves", () => Key("Escape"), () => Ui.IsOpenUI(eUI_TYPE.MsgBox_Patch)),
        ("strikes", Strike, () => Pc.p_UnitState.IsSkill()),
        ("thanks", Thank, () => Ui.IsOpenUI(eUI_TYPE.Dialog)),
        ("carried", () => Do(() => Avatar.Warp(Avatar.Position)), () => Ui.IsOpenUI(eUI_TYPE.FadeScreen)),
        ("fallen", () => Do(() => HitResolver.Damage(Avatar, Avatar, 1_000_000)), () => Ui.IsOpenUI(eUI_TYPE.MsgBoxRevival)),
        ("rests", Rest, () => Ui.IsOpenUI(eUI_TYPE.SleepMode)),
        ("a result", Play, () => Ui.IsOpenUI(eUI_TYPE.HideAndSeekGameResult)),
        ("travels", Travel, () => Here == MEADOW || !IsPlaying()),
    ];

    Avatar Avatar => Realm.Game!.PlayerOf(m_fighter)!.Avatar!;

    [Fact]
    public void Whatever_comes_in_between_he_is_free_afterwards()
    {
        m_fighter = Begin();
        Do(() => Realm.Game!.Wallet.Earn(m_fighter, money_type_e.gold, 10_000));
        using TestClient bert = m_other = new(Realm);
        bert.Login("bert");
        long id = bert.MakeWarrior("Bert", 101);
        Do(() => Grow(Realm.Game!.Accounts.FindCharacter(id)!));
        bert.Ask<ardo_msg_area.sa_zone_enter>(new ardo_msg_area.cq_zone_enter { Character_db_id = id });
        bert.Ask<ardo_msg_area.sa_zone_loading_complete>(new ardo_msg_area.cq_zone_loading_complete());
        // The party exists before the loop starts, because an Invitation blow only sends
        // cq_party_invite.
        bert.Ask<sa_party_command_result>(new cq_party_create());
        m_home = Windows;
        foreach ((string what, Action begin, Func<bool> isSo) in Moments)
        {
            foreach (Blow blow in Enum.GetValues<Blow>())
            {
                (m_case, m_last, m_place) = ($"{what}, {blow}", "", ScreenSize / 2);
                Pass(0.2f); // time before the next key
                // Travel leads from the town to the meadow and from any other zone to the town, so
                // one call is enough wherever the last case ended.
                if (Here != TOWN) Travel();
                Await($"{m_case}: the town", () => Here == TOWN && IsPlaying());
                begin();
                // The blow must fall while the situation lasts. Without this wait it could come
                // before the window is open or the skill has begun.
                Await(m_case, isSo);
                Befall(blow);
                ComeHome();
            }
        }
    }

    /// <summary>
    /// The player switches weapons while equipping another one. If client and server disagreed afterwards, the server would ignore all of the character's
    /// attacks.
    /// </summary>
    [Fact]
    public void Who_changes_hands_while_she_puts_something_on_holds_what_the_realm_says()
    {
        const int MAIN = (int)EquipSlot_e.Weapon1, SECOND = (int)EquipSlot_e.Weapon2;
        m_fighter = Begin();
        Do(() => Realm.Game!.Inventory.Give(m_fighter, AXE, 1));
        Equip worn = DataManager.Instance.Access<Equip>();
        long axe = 0;
        // Zero means that the axe hasn't reached the client's item list yet.
        Await("the axe", () => (axe = DataManager.Instance.Access<Data.Item>().Elements.FirstOrDefault(item => item.MetaId == AXE).DbId) != 0);
        ItemManager.Instance.EquipItem(SECOND, axe);
        Await("it is at hand", () => worn.GetWeapon(SECOND) == axe);
        // The swap follows the equip request after 0, 1, 2 and 3 frames, to vary how far the
        // request has got by then.
        for (int late = 0; late < 4; late++)
        {
            long held = worn.GetWeapon(MAIN);
            DataManager.Instance.Access<CoolTime>().Reset();
            // The weapon is the one that the second slot already holds, so the change awaited
            // below comes from the swap and not from this request.
            ItemManager.Instance.EquipItem(SECOND, worn.GetWeapon(SECOND));
            for (int frame = 0; frame < late; frame++) Step();
            Pc.CommandSwap();
            Await("the other hand", () => worn.GetWeapon(MAIN) != held);
            // The client may show the other weapon before everything is settled. A second lets
            // late answers arrive, so that the final states are compared.
            Pass(1);
            Assert.Equal(m_fighter.Equips[MAIN], worn.GetWeapon(MAIN));
        }
    }

    protected override void Grow(Character character) => Grow(character, 24, 850_000, BEANS);

    /// <summary>
    /// Blow.Key applies only if a key led into the situation. For "stands", or a window opened by
    /// the menu, no case matches and just the half second at the end passes.
    /// </summary>
    void Befall(Blow blow)
    {
        switch (blow)
        {
            case Blow.Line:
                BreakTheLine();
                break;
            case Blow.Invitation:
                m_other.Ask<sa_party_command_result>(new cq_party_invite { Target_pc_db_id = m_fighter.Id });
                Pass(0.5f);
                // The invitation has had half a second to appear, so the key now meets it on top
                // of the situation.
                if (m_last != "") PressAtOnce(m_last);
                break;
            case Blow.Key when m_last != "":
                PressAtOnce(m_last);
                PressAtOnce(m_last);
                break;
            case Blow.Mouse:
                Tap(m_place);
                Tap(m_place);
                break;
        }
        Pass(0.5f);
    }

    /// <summary>
    /// Except finds what is open now but not in m_home: an extra window counts, a missing one
    /// doesn't.
    /// </summary>
    bool IsHome => IsPlaying() && !Input.Writing && CameraHandler.Instance!.MainCamera!.Enabled && !Windows.Except(m_home).Any();

    /// <summary>Returns to the main screen with Escape, or with the button of windows that Escape doesn't close.</summary>
    void ComeHome()
    {
        int frames = 0, quiet = 0;
        Await($"{m_case}: home", () =>
        {
            // Home must hold for 25 checks in a row, as a window may still be on its way. One bad
            // check sets quiet back to 0.
            quiet = IsHome ? quiet + 1 : 0;
            // The count of frames grows only while he isn't home, because the left side of the
            // condition decides first. With the bag open, checks 1 to 23 just wait and the 24th
            // presses Escape.
            if (quiet > 0 || ++frames % HAND != 0) return quiet > HAND;
            if (Ui.IsOpenUI(eUI_TYPE.MsgBoxRevival)) Shown<MsgBoxUI_Revival>(eUI_TYPE.MsgBoxRevival)!.m_btnResurrection.OnClick();
            else if (Ui.IsOpenUI(eUI_TYPE.SleepMode)) Drag(new Vector2(300, 200), new(1100, 200));
            else if (Ui.IsOpenUI(eUI_TYPE.QuestReward)) Press("Enter");
            else Press("Escape");
            return false;
        }, 30);
        Vector3 from = Pc.p_Transform.Position;
        // The direction alternates, S first and then W, so that the walks of many cases don't add
        // up and carry him far away.
        string way = m_steps++ % 2 == 0 ? "S" : "W";
        Devices.Key(way, down: true);
        Await($"{m_case}: he walks", () => Vector3.Distance(from, Pc.p_Transform.Position) > 0.5f, 10);
        Devices.Key(way, down: false);
        Strike();
        Await($"{m_case}: he stands", () => !Pc.p_UnitState.IsSkill(), 10);
        // The case "travels" can end in the meadow. Speak waits until m_other hears the line, so
        // it is left out there.
        if (Here == TOWN) Speak();
        // The realm's amount is the measure. A purchase or reward booked on one side only would
        // keep the client's amount from matching it.
        long gold = Realm.Game!.Read(() => Ardo.Realm.Rules.Wallet.AmountOf(m_fighter, money_type_e.gold));
        Await($"{m_case}: his {gold} gold", () => GameDataFunc.GetMoneyValue(money_type_e.gold) == gold, 10);
    }

    /// <summary>
    /// Tries another skill every 24 checks in case one can't be used: "One" at 0, "Two" at 24,
    /// "Three" at 48, then "One" again. Because it presses through Key, m_last holds a skill key in
    /// the situation "strikes".
    /// </summary>
    void Strike()
    {
        int frames = 0;
        Await($"{m_case}: he strikes", () =>
        {
            if (frames++ % HAND == 0) Key(s_skills[frames / HAND % s_skills.Length]);
            return Pc.p_UnitState.IsSkill();
        }, 10);
    }

    void Speak()
    {
        m_other.Forget();
        Press("Enter");
        Await($"{m_case}: he writes", () => Input.Writing, 10);
        // Selects what is already in the box, so that the new text replaces it. The case "writes"
        // may have left "Is there" behind.
        Press("LeftControl", "A");
        Type(m_case);
        Press("Enter");
        if (Input.Writing) Press("Escape");
        // Other chat lines are dropped until this case's own arrives. Its name is unique, so a
        // line from an earlier case can't pass for it.
        for (;;)
            if (m_other.Expect<sn_chatting>().Contents == m_case) return;
    }

    void Do(Action action) => Realm.Game!.Do(action);

    void Key(string key)
    {
        Press(key);
        m_last = key;
    }

    void Open(DisplayUIType_e menu) => PressMenu($"{m_case}: {menu}", menu);

    void Push(string name)
    {
        Press($"{m_case}: {name}", () => Ui.Node.GetAll<Button>(below: true).Find(button =>
        {
            if (button.Node.Name != name || !IsInReach(button)) return false;
            // The place is noted during the search, once the button is known to be in reach, for
            // the Mouse blow to tap.
            m_place = Place(button.Node.Get<UiRect>()!);
            return true;
        }));
    }

    /// <summary>Completes the same quest again, so that its dialogue opens.</summary>
    void Thank() => Do(() =>
    {
        quest_data row = Realm.Game!.Data.Find<quest_data>(BEANS)!;
        QuestLog log = m_fighter.Get<QuestLog>();
        // Other running main quests and the entry in Done go first, so that BEANS starts afresh as
        // the running main quest with a count of 0.
        log.Running.RemoveAll(quest => Realm.Game.Data.Find<quest_data>(quest.Id) is { Type: QuestType_e.Main });
        log.Done.Remove(BEANS);
        log.Running.Add(new() { Id = BEANS, Began = Realm.Game.Now, Counts = [0] });
        // The log is sent before the deed is reported, so that the client is told of the running
        // quest before its completion.
        Realm.Game.Get<QuestTracker>().SendAll(Avatar);
        // Math.Max covers a quest whose row asks for a count of 0: one deed is still reported.
        Realm.Game.ReportDeed(Avatar, row.Objective_type1, row.Objective_meta_id1, Math.Max(1, row.Objective_count1));
    });

    void Rest()
    {
        DataManager.Instance.Access<SystemOption>().SetGameOption(new() { SleepMode = true, SleepModeTime = SLEEPY });
        InputManager.Instance!.SetSleepModeOption();
        Await("rest", () => Ui.IsOpenUI(eUI_TYPE.SleepMode), 20);
        // Switched off only once the window is up. ComeHome closes the window itself, by dragging.
        DataManager.Instance.Access<SystemOption>().SetGameOption(new() { SleepMode = false });
    }

    void Play()
    {
        HideAndSeek game = null!;
        Do(() =>
        {
            game = new(Realm.Game!, Realm.Game!.Data.Find<zone_data>(HIDING)!, [m_fighter], []);
            Realm.Game.PlayerOf(m_fighter)!.Send(new sn_matching_gamestart { Zone_meta_id = HIDING, Zonechannel_id = game.Zone.Channel });
        });
        // Both sides must have reached the countdown before the game is ended. The variable is set
        // inside Do, so that action must have run before this line reads it.
        Await("the count", () => game.Step == Event_Zone_Step_e.CountDown && Ui.IsOpenUI(eUI_TYPE.Countdown));
        Do(game.End);
    }

    static void Travel()
    {
        int there = Here == TOWN ? MEADOW : TOWN;
        // Takes only a warp point that names no prior quest. First throws if the zone has none.
        warppoint_data point = MetaTable.Instance.All<warppoint_data>().First(row => row.Zone_meta_id == there && row.Prior_quest_id == 0);
        NetworkManager.Instance!.cq_move_warppoint(point.Meta_id, 0);
    }
}
