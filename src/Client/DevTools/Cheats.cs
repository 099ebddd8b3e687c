/*
 * Builds the buttons of the cheat window and holds the actions behind them. DevCheatUI reads Shown
 * when it opens; pressing a button with a List calls that function, so sublists are built at that
 * moment from the current tables and options. An action gets the entered values as strings in the
 * order of its titles and passes them to DevCommandHandler, a manager or a local method. Labels
 * are functions that run again at each refresh, which keeps their On and Off texts current.
 * Actions that wait for a touch, a quest or a zone run as coroutines on a manager, not on the
 * cheat window.
 */
using System.Globalization;
using Ardo.Assets;
using Ardo.Auto;
using Ardo.Badges;
using Ardo.Combat;
using Ardo.Data;
using Ardo.Dialogue;
using Ardo.Lobby;
using Ardo.Menus;
using Ardo.Net;
using Ardo.Options;
using Ardo.Quests;
using Ardo.Ui;
using Ardo.World;
using ardo_define;
using contentsmilestone_meta;
using dialogue_meta;
using guide_meta;
using money_meta;
using quest_meta;

namespace Ardo.DevTools;

/// <summary>The buttons of the cheat window.</summary>
static class Cheats
{
    /// <summary>
    /// ENTRANCE is searched for in the button names of the preset file, so renaming that button
    /// there removes it from Shown.
    /// </summary>
    const string CANNED = "common/json/cheat", ENTRANCE = "테스트존입장", CINEMA = "bundle/ui/dialog/cinematic_dialog", ALL_MONEY = "500000";
    const int SPIRIT = 10;

    /// <summary>
    /// Each name is both the button's label and the argument of TestScene.Open.
    /// </summary>
    static readonly string[] s_scenes = ["observe", "fly", "rays", "runner", "patch", "engine"];

    /// <summary>
    /// s_canned marks the preset chat lines and the button that opens the presets; preset zone
    /// entries keep the default white.
    /// </summary>
    static readonly Color s_own = new(0.6f, 0.8f, 1), s_canned = new(1, 0.6f, 0.55f);

    /// <summary>
    /// Static fields are initialized from top to bottom, and each Tint copies its colour while this
    /// list is built, so s_own and s_canned must stay above it. Lambdas for labels and actions run
    /// later, so they look up managers only when a button is shown or pressed.
    /// </summary>
    public static readonly IReadOnlyList<Cheat> Main =
    [
        new("Console", values => DevCommandHandler.Process(values[0]), "Command"),
        new(() => $"Fog {State(Lighting.Fog)}", _ => Lighting.Fog ^= true),
        new(() => $"CutScene {State(Chosen.IsShowMovie)}", _ => Chosen.SetShowMovie(!Chosen.IsShowMovie)),
        new(() => $"Collider {State(Core.Main.Instance?.DEV.ShowCrashCollider == true)}", _ => ColliderViewer.Instance.Switch()),
        new("LevelUp", _ => DevCommandHandler.Process("/levelup 1")) { Tint = s_own },
        new("AddMoney", null) { Tint = s_own, List = Money },
        new("AddItem", AddItem, "ItemId", "ItemCount", "ItemGrade", "ItemLevel") { Tint = s_own },
        new("QuestTest", values => DevCommandHandler.ProcessQuestTest(values[0], values[1]), "Quest Id", "무적 및 데미지 0/1") { Tint = s_own, Closes = true },
        new("TutorialTest", null) { Tint = s_own, List = Tutorials },
        new("ContentsOpen", _ => OpenContents()),
        new("AddDamage", values => { if (values[0] != "") DevCommandHandler.Process($"/adddamage {values[0]}"); }, "Damage"),
        new(() => $"JoyStick {State(Chosen.IsUseJoyStick)}", _ => Chosen.SetUseJoyStick(!Chosen.IsUseJoyStick)),
        new("ShowCheat", _ => ShowOverlay()),
        new("QuestDialog", values => PlayDialog(values[0]), "Quest Group") { Closes = true },
        new("AllSetting", AllSetting, "Level", "Reward Group"),
        new("ResetDungeon", _ => DevCommandHandler.Process("_resetdungeon()")),
        new("ActiveSpirit", _ => ActiveSpirit()),
        new("ResetSkill", _ => ResetSkill()),
        new("ReConnect", _ => NetworkManager.Instance?.ForceReConnect()),
        new("Guide", values => StartGuide(values[0], values[1]), "Quest Id", "Display UI Type"),
        new(() => NativeManager.Instance.BalanceLogEnable ? "StopBalacneLog" : "BalanceLog", _ => SwitchBalanceLog()),
        new("HideUI", _ => UIManager.Instance?.StartRoutine(coHide())) { Closes = true },
        new("DevGrapicsOptionUI", null) { List = Graphics },
        new("ScreenRipple", _ => CameraHandler.Instance?.CamObj?.Get<ScreenRipple>()?.Enabled = true) { Closes = true },
        new("RadialBlur", _ => SwitchBlur()) { Closes = true },
        new("RollSkill", _ => SwitchRoleSkills()) { Closes = true },
        new("Timeline", values => QuestProcessor.PlayCutScene(values[0]), "Timeline") { Closes = true },
        new("BadgeShow", _ => BadgeManager.Instance.DebugLog()),
        new("OpenMenu", values => OpenMenu(values[0]), "displayUIName") { Closes = true },
        new("CustomeCheat", null) { Tint = s_canned, List = Canned },
        new(() => $"TestButton {State(UIHide.UseTestButton.Value)}", _ => UIHide.UseTestButton.Value ^= true),
        new("CheatButton", _ => InGameInfoUI.Current?.m_topInfo.m_Menu.ShowCheatButton()),
        new("CinematicDialog", values => PlayCinema(values[0]), "Cinema Id") { Closes = true },
        new("Guides", null) { Tint = s_own, List = Guides },
        new("MapTool", null) { List = MapCheats.All },
        new("TestScenes", null) { List = static () => [.. s_scenes.Select(static scene => new Cheat(scene, _ => TestScene.Open(scene)) { Closes = true })] },
        .. new[] { 42, 51, 60 }.Select(static degrees => new Cheat($"Fov {degrees}", _ => CameraHandler.Instance?.FOV = degrees) { Closes = true }),
        new("TestCharacters", _ => LobbyManager.Instance?.ShowTestCharacters()) { Closes = true },
        new("ResetCoolTime", _ => DataManager.Instance.Access<CoolTime>().ResetSkill(exceptSpecial: false)),
        new(() => $"{Core.Main.Instance?.p_Milestone} {TimeManager.Instance.GetCurrentTime(true):T}", _ => InGameNoticeUI.ShowFeedbackMessage(
            $"milestone : {Core.Main.Instance?.p_Milestone}, serverTime : {TimeManager.Instance.GetCurrentTime(true)}")),
    ];

    /// <summary>The main buttons, and the first predefined command that enters a test zone.</summary>
    public static IReadOnlyList<Cheat> Shown => [.. Main, .. Canned().Where(static cheat => cheat.Label().Contains(ENTRANCE)).Take(1)];

    /// <summary>For each guide about a control, the names of the steps that <see cref="StartGuide"/> shows.</summary>
    static readonly Dictionary<DisplayUIType_e, string[]> s_controlGuides = new()
    {
        [DisplayUIType_e.DashAttack] = ["dash_guide01", "dash_guide02", "dash_guide03"],
        [DisplayUIType_e.WakeUpAttack] = ["wakeup_guide01"],
        [DisplayUIType_e.SpecialCounter] = ["counter_guide01"],
    };

    /// <summary>
    /// Looked up at each use instead of being kept in a static field, so labels and actions work on
    /// the options that DataManager holds at that moment.
    /// </summary>
    static SystemOption Chosen => DataManager.Instance.Access<SystemOption>();

    static string State(bool on) => on ? "On" : "Off";

    /// <summary>Shows or hides the developers' overlay. While it is hidden, the menu of the game screen still opens the cheats.</summary>
    static void ShowOverlay()
    {
        // Flips the overlay's node only if the window exists; otherwise the press does nothing.
        if (UIManager.Instance?.Get<DevUI>(eUI_TYPE.Dev)?.Node is { } overlay) overlay.Active ^= true;
    }

    static void OpenContents()
    {
        ContentsOpenManager.Instance.OnAllContentsOpen();
        QuestManager.Instance.GetQuestHandler.SetDayCheat(true);
    }

    static void AddItem(string[] values)
    {
        // ID and count are required, grade and level may stay empty. With 101 and 5 the command is
        // "/additem 101 5", followed by one space for each empty box.
        if (values[0] != "" && values[1] != "") DevCommandHandler.Process($"/additem {string.Join(' ', values)}");
    }

    static void AllSetting(string[] values)
    {
        // Both values must be whole numbers. An empty box or a text such as "10a" means that
        // nothing is run.
        if (int.TryParse(values[0], CultureInfo.InvariantCulture, out int level) && int.TryParse(values[1], CultureInfo.InvariantCulture, out int group))
            DevCommandHandler.ProcessAllSetting(level, group);
    }

    static void ActiveSpirit()
    {
        // Ten points for each unit of CheatSpiritGauge: a setting of 3 gives 30. Without a Main
        // instance the amount is 0.
        int amount = SPIRIT * (Core.Main.Instance?.DEV.CheatSpiritGauge ?? 0);
        // The character here and the command below get the same amount, so that both sides stay
        // equal.
        UnitManager.Instance?.PC?.IncreaseSpirit(amount, 0);
        DevCommandHandler.SendCommand("spirit", amount);
    }

    static void ResetSkill()
    {
        // Resets the cooldowns held by the client, special skills included, before the command
        // goes out. The ResetCoolTime button does only this first half.
        DataManager.Instance.Access<CoolTime>().ResetSkill(exceptSpecial: false);
        DevCommandHandler.SendCommand("r", 0);
    }

    static void PlayDialog(string group)
    {
        if (!int.TryParse(group, CultureInfo.InvariantCulture, out int id)) return;
        // Collects the IDs of all rows of the group in table order, which becomes the order of the
        // dialogue lines.
        List<int> lines = [.. MetaTable.Instance.All<dialogue_data>().Where(row => row.QuestGroup == id).Select(row => row.Meta_id)];
        // A number that matches no row gives an empty list, and no dialogue is opened.
        if (lines.Count > 0) DialogManager.Instance?.SetDialog(lines, 0, null, 0, 0);
    }

    static void PlayCinema(string cinema)
    {
        // The prefab is instantiated last, so a bad number or a missing UI manager leaves no stray
        // node behind.
        if (!int.TryParse(cinema, CultureInfo.InvariantCulture, out int id) || UIManager.Instance is not { } windows
            || RuntimeObjectManager.Instance?.Instantiate<Node>(CINEMA, usePatch: true) is not { } scene) return;
        scene.SetParent(windows.UIRepository2D.Node, keepWorld: false);
        CinematicDialogUI panel = scene.Get<CinematicDialogUI>()!;
        // Set before the panel starts, so that the node is destroyed even if the scene ends at
        // once.
        panel.SetEndDelegate(() => scene.Destroy());
        panel.Set(id);
    }

    static void SwitchBlur()
    {
        if (CameraHandler.Instance?.MainCamera?.Effects.RadialBlur is not { } blur) return;
        blur.Enabled ^= true;
        // Reads the state that was just flipped: switching on sets 0.5, switching off sets 0.
        blur.Amount = blur.Enabled ? 0.5f : 0;
    }

    static void SwitchRoleSkills()
    {
        // Without a UI manager the comparison is false, and the else branch then does nothing
        // either.
        if (UIManager.Instance?.IsOpenUI(eUI_TYPE.RoleSkill) == true) UIManager.Instance.Close(eUI_TYPE.RoleSkill);
        else UIManager.Instance?.Open(eUI_TYPE.RoleSkill);
    }

    static void SwitchBalanceLog()
    {
        // The button's label reads the same flag, so it names the action that the next press will
        // take.
        if (NativeManager.Instance.BalanceLogEnable) NativeManager.Instance.StopBalanceEventLog();
        else NativeManager.Instance.StartBalanceEventLog();
    }

    /// <summary>Hides all windows until the screen is touched. Touches in the first second are ignored.</summary>
    static IEnumerator coHide()
    {
        // Runs on the UI manager, because the cheat window closes right after the press and must
        // not take this coroutine with it.
        UIManager.Instance?.SetActiveCamera(false);
        // Without the pause, the touch that pressed the button could itself end the hiding.
        yield return Wait.RealSeconds(1);
        while (Input.Touches.Count == 0) yield return null;
        UIManager.Instance?.SetActiveCamera(true);
    }

    static void OpenMenu(string name)
    {
        // The name must match an enum member in upper and lower case. TryParse also accepts
        // digits, so "12" passes as the value 12 even if no member has it.
        if (Enum.TryParse(name, out DisplayUIType_e type)) MenuManager.MenuOpen(type);
        else Debug.Log($"Enum.TryParse(param, out uiType) == false !! {name}");
    }

    static List<Cheat> Money() =>
    [
        new("all", _ => { foreach (money_type_e type in Currencies()) DevCommandHandler.ProcessAddMoney((int)type, ALL_MONEY); }) { Tint = s_own },
        .. Currencies().Select(type => new Cheat($"{type}", values => Add(type, values[0]), "Amount")),
    ];

    static void Add(money_type_e type, string amount)
    {
        // An empty amount sends nothing; other text is handed on unparsed.
        if (amount != "") DevCommandHandler.ProcessAddMoney((int)type, amount);
    }

    /// <summary>
    /// Both ends of the range are excluded, and so is item. A new currency gets a button by itself
    /// if its value lies between _BEGIN and real_money.
    /// </summary>
    static IEnumerable<money_type_e> Currencies() =>
        Enum.GetValues<money_type_e>().Where(type => type is > money_type_e._BEGIN and < money_type_e.real_money and not money_type_e.item);

    /// <summary>
    /// Returns a button for each feature that a quest unlocks. A button starts the quest of the previous feature, so that the tester plays from there up to the
    /// unlock.
    /// </summary>
    static List<Cheat> Tutorials()
    {
        List<Cheat> all = [new("BEGIN", _ => Begin()) { Closes = true }];
        // Holds the last unlocking quest seen; 0 means none yet. If quests 10, 20 and 30 unlock
        // something, their buttons start 10, 10 and 20: the first has no predecessor and starts
        // itself.
        int before = 0;
        foreach (quest_data quest in MetaTable.Instance.All<quest_data>())
        {
            // Quests that open nothing are skipped and don't count as a predecessor. If a quest
            // opens several features, only the first names the button.
            if (ContentsOpenManager.Instance.GetOpenUI(open_type_e.quest, quest.Meta_id) is not [var opened, ..]) continue;
            (int target, before) = (before == 0 ? quest.Meta_id : before, quest.Meta_id);
            // Checked after the predecessor is updated, so a quest with entry 0 gets no button but
            // is still where the next button starts.
            if (opened == 0) continue;
            // Falls back to the number if the feature has no row or its display name is empty.
            string name = ContentsOpenManager.Instance.GetContentsMilestoneData(opened).Row?.Display_ui_name is { Length: > 0 } shown ? shown : $"{opened}";
            all.Add(new($"{name} : {target}", _ => TryTutorial(target)) { Closes = true });
        }
        return all;
    }

    /// <summary>Starts the guide quests again from the beginning.</summary>
    static void Begin()
    {
        DevCommandHandler.ProcessQuestTest("", "");
        QuestManager.TutorialCompleteGuidReset();
    }

    /// <summary>A button for each lesson about a control, and for each guide that explains a newly unlocked feature.</summary>
    static List<Cheat> Guides() =>
    [
        .. GuideManager.Lessons.Select(static lesson =>
            new Cheat(lesson, _ => GuideManager.Instance.Receive_Guide(new() { Tutorial_guide = lesson })) { Closes = true }),
        .. MetaTable.Instance.All<guide_data>().Where(guide => guide is { Quest_meta_id: > 0, Condition: not 0 } && TutorialManager.WindowOf(guide) != 0)
            .Select(guide => new Cheat($"{guide.Condition}", _ => TutorialManager.Instance.StartRoutine(coGuide(guide))) { Closes = true }),
    ];

    /// <summary>Starts the guide's quest on the server, then opens the guide's window once the quest is in progress.</summary>
    static IEnumerator coGuide(guide_data guide)
    {
        // The command only asks for the quest, so the loop below checks once a frame until the
        // quest's state has arrived.
        DevCommandHandler.Process($"_qstart({guide.Quest_meta_id})");
        while (!QuestManager.IsProgress(guide.Quest_meta_id)) yield return null;
        // Guides offers only guides for which WindowOf isn't 0, so there is a window to open here.
        UIManager.Instance?.Open(TutorialManager.WindowOf(guide));
    }

    /// <summary>Starts a guide about a control without the server, or the guide of a feature that a quest unlocks.</summary>
    static void StartGuide(string quest, string name)
    {
        // An unknown name ends the method early, with the cheat window still open for another try.
        if (!Enum.TryParse(name, out DisplayUIType_e type)) return;
        // A control guide takes precedence: for DashAttack the quest ID is never read and may stay
        // empty.
        if (s_controlGuides.TryGetValue(type, out string[]? steps)) GuideManager.Instance.StartRoutine(coControlGuide(steps));
        else if (int.TryParse(quest, CultureInfo.InvariantCulture, out int id))
        {
            TutorialManager.Instance.Request_StartGuideQuest(type);
            ContentsOpenManager.Instance.IsPlayContentsOpenFromQuest(id);
        }
        else return;
        // Reached only if a guide was started. The Guide button has no Closes flag because of
        // this: wrong input keeps the window open.
        UIManager.Instance?.Close(eUI_TYPE.DevCheat);
    }

    /// <summary>Shows each step until the player has followed it, and the next one two seconds later.</summary>
    static IEnumerator coControlGuide(string[] steps)
    {
        GuideManager guides = GuideManager.Instance;
        // The start message here and the end message after the loop enclose all steps, so they
        // must stay a pair.
        guides.Receive_Guide(new() { Guide_quest_start = true });
        foreach (string step in steps)
        {
            guides.Receive_Guide(new() { Tutorial_guide = step });
            // Yields before testing, so IsGuide is first read a frame after the step was
            // requested.
            do yield return null;
            while (guides.IsGuide);
            // Also runs after the last step, so the end message follows two seconds after it.
            yield return Wait.Seconds(2);
        }
        guides.Receive_Guide(new() { Guide_quest_end = true });
    }

    static void TryTutorial(int quest)
    {
        // Sends one command for each distinct quest, since several guide rows can share one: rows
        // with quests 5, 5 and 8 give two commands. This covers all guide quests, not only those
        // before the chosen one.
        foreach (guide_data guide in MetaTable.Instance.All<guide_data>().Where(guide => guide.Quest_meta_id > 0 && guide.Condition != 0)
            .DistinctBy(guide => guide.Quest_meta_id))
            DevCommandHandler.Process($"_qclear({guide.Quest_meta_id});");
        // Comes after the loop, because the chosen quest can be among the cleared ones and would
        // otherwise be cleared after its start.
        DevCommandHandler.ProcessQuestTest($"{quest}", "");
    }

    /// <summary>A button for each graphics preset and each graphics flag. Changed flags aren't saved.</summary>
    static List<Cheat> Graphics()
    {
        // The label functions read this object at each refresh, so the "> " mark moves to the
        // active preset. Custom is marked when the option matches no preset, and pressing it
        // changes nothing.
        GraphicsQualityOption model = GraphicsQualityOption.Instance;
        // The flag buttons come from reflection over public long constants. Only single bits other
        // than FLAG_END pass: 4 gets a button, a combined mask such as 6 doesn't, and a new flag
        // constant appears by itself. The Choice buttons step through their states, and the modulo
        // by eEnd leads from the last state back to 0.
        return
        [
            new(() => $"{(GraphicsQualityOption.QualityOptions.Contains(model.Option) ? "" : "> ")}Custom", _ => { }) { Tint = s_own },
            .. GraphicsQualityOption.QualityOptions.AsEnumerable().Reverse().Select(preset => new Cheat(
                () => $"{(model.Option == preset ? "> " : "")}{(GraphicsQualityOption.EGraphicsOptionPreset)preset}",
                _ => model.ChangeOption(preset)) { Tint = s_own }),
            new("Auto", _ => model.AutoQualityOptionSetting()) { Tint = s_own },
            Choice("Effects", static option => option.SelectAllEffectState, static (option, state) => option with { SelectAllEffectState = state }),
            Choice("Shadows", static option => option.SelectShadowState, static (option, state) => option with { SelectShadowState = state }),
            Choice("Names", static option => option.ShowName, static (option, state) => option with { ShowName = state }),
            .. typeof(GraphicsQualityOption).GetFields().Where(field => field is { IsLiteral: true } && field.FieldType == typeof(long))
                .Select(field => (field.Name, Flag: (long)field.GetRawConstantValue()!))
                .Where(flag => long.IsPow2(flag.Flag) && flag.Flag != GraphicsQualityOption.FLAG_END)
                .Select(flag => new Cheat(() => $"{flag.Name.Replace("_ENABLE", "")} {State(model.IsEnableOption(flag.Flag))}",
                    _ => model.EnableOption(flag.Flag, !model.IsEnableOption(flag.Flag)))),
        ];
    }

    /// <summary>A button that shows a choice of the game's options and saves the next one at each press.</summary>
    static Cheat Choice(string name, Func<GraphicOption, OPTION_STATE> read, Func<GraphicOption, OPTION_STATE, GraphicOption> write) => new(
        () => $"{name} {read(Chosen.GraphicOptionState)}",
        _ => Chosen.SetGraphicOption(write(Chosen.GraphicOptionState, (OPTION_STATE)(((int)read(Chosen.GraphicOptionState) + 1) % (int)OPTION_STATE.eEnd))));

    /// <summary>Buttons for the predefined commands in the file <see cref="CANNED"/>.</summary>
    static List<Cheat> Canned()
    {
        // Without the file the list is empty, and Shown then consists of the main buttons alone.
        if (BuiltInAssets.Load<DataAsset>(CANNED)?.Text is not { } text) return [];
        // Json.Read can give null, which is treated as a file without entries.
        CheatPresets canned = Json.Read<CheatPresets>(text) ?? new();
        // Zone entries need at least two commands: shorter ones get no button, and anything after
        // the second is ignored.
        List<Cheat> all = [];
        foreach ((string name, string[] lines) in canned.Zones)
            if (lines is [var way, var then, ..]) all.Add(new(name, _ => Core.SceneManager.Instance?.StartRoutine(OnMove(way, then))) { Closes = true });
        // These lines go out as chat text through the network manager, not through
        // DevCommandHandler as the zone commands do.
        foreach ((string name, string line) in canned.Lines) all.Add(new(name, _ => NetworkManager.Instance?.cq_chatting_2(line)) { Tint = s_canned });
        return all;
    }

    /// <summary>Runs a command that leads to another zone, then the second command once that zone has loaded.</summary>
    static IEnumerator OnMove(string strCmd, string quest)
    {
        // The old zone's UnitManager must be gone before the next wait starts. Otherwise that wait
        // could succeed at once with the old character, and the second command would run in the
        // wrong zone.
        DevCommandHandler.Process(strCmd);
        while (UnitManager.Instance is not null) yield return null;
        // The new zone counts as ready when its character exists and neither the loading window
        // nor the fade is open.
        while (UnitManager.Instance is not { PC: not null } || UIManager.Instance?.GetOpenWindow(eUI_TYPE.Loading) is not null
            || UIManager.Instance?.GetOpenWindow(eUI_TYPE.FadeScreen) is not null) yield return null;
        // Leaves one more frame between the end of loading and the command.
        yield return null;
        DevCommandHandler.Process(quest);
    }
}
