/*
 * Builds the full list of window samples that the gallery can open, each a name with a delegate.
 * Message boxes and price boxes come from tables of factories, other windows are written out with
 * their parameters, and some entries only read a scene onto the stage. OfFeatures then adds the
 * lists of the other sample classes, which it finds by reflection. Fall and Ask are the shared
 * ways to open the revival window and a message box. The list is put together once, when the class
 * is first used, but a window's parameters are made when its sample runs.
 */
using Ardo.Combat;
using Ardo.Content;
using Ardo.Data;
using Ardo.Items;
using Ardo.Menus;
using Ardo.Quests;
using gamegoods_meta;
using item_meta;
using money_meta;
using static Ardo.Items.MoneyMsgBoxUI;
using static Ardo.Ui.MsgBoxUI;

namespace Ardo.Gallery;

/// <summary>All samples of windows that need a parameter, one for each of their states.</summary>
static class WindowSamples
{
    /// <summary>
    /// Shared by the box with two buttons and the one for leaving a dungeon, so that the same text
    /// can be compared in both.
    /// </summary>
    const string Question = "Leave the dungeon?", Words = "What you have found stays yours. The way back in opens again tomorrow.";

    /// <summary>
    /// The lists are joined in the order written here, and OfFeatures adds the other classes sorted
    /// by type name. It reads their All property by reflection, so a class whose name ends in
    /// "Samples" needs a public static All of exactly this type, or building this list fails. This
    /// class is left out there because its own list isn't finished at that moment. Make is called
    /// inside the delegates, so textures and table rows are looked up only when a box opens.
    /// </summary>
    public static IReadOnlyList<(string Name, Action<UIManager, Node> Open)> All { get; } =
    [
        .. Boxes().Select(box => (box.Name, (Action<UIManager, Node>)((_, _) => Ask(box.Make())))),
        .. Prices()
            .Select(price => (price.Name, (Action<UIManager, Node>)((ui, _) => ui.Open<MoneyMsgBoxUI, MoneyMsgBoxParam>(eUI_TYPE.MoneyMsgBox, price.Make())))),
        ("MsgBoxRevival", (ui, _) => Fall(ui)),
        ("MsgBoxRevival.Waits", (ui, _) =>
        {
            Fall(ui);
            // Writes the text with the remaining seconds by hand, after Fall has opened the
            // window, so the sample doesn't depend on a running countdown.
            ui.Get<MsgBoxUI_Revival>(eUI_TYPE.MsgBoxRevival)!.m_btnCancel.Text = "Back to safety (08 s)";
        }),
        ("MsgBoxRevival.Asked", (ui, _) =>
        {
            Fall(ui);
            // The request is opened second, so that a guild invitation arrives while the revival
            // window is already open.
            People.RequestBoxUI.OpenRequestWindow(new People.RequestBoxUI.GuildInvite(30, null, null, "Lantern Keepers", 1, "Linnet"));
        }),
        ("MsgBoxRevival.Other", (ui, _) => Fall(ui, "Toran")),
        ("MsgBoxRevival.Dungeon", (ui, _) => SampleGame.InDungeon(2, () => Fall(ui))),
        ("MsgBoxRevival.Endless", (ui, _) => SampleGame.InDungeon(-1, () => Fall(ui))),
        ("MsgBoxRevival.Over", (ui, _) => SampleGame.InDungeon(0, () => Fall(ui))),
        ("MsgBox.RevivalOver", (_, _) => SampleGame.InDungeon(0, () => Ask(new(eBTN_TYPE.RevivalButton, "You fell", "", ePopUpType: ePOPUP_TYPE.Revival)))),
        ("ExitColosseum",
            (ui, _) => ui.Open<MsgBoxUI_ExitColosseum, MsgBoxUI_ExitColosseum.Param>(eUI_TYPE.ExitColosseum,
                new("Leave the match?", "Your side fights on without you.", 0))),
        ("ExitColosseum.Reward",
            (ui, _) => ui.Open<MsgBoxUI_ExitColosseum, MsgBoxUI_ExitColosseum.Param>(eUI_TYPE.ExitColosseum,
                new("Leave the match?", "This is yours already:", 900))),
        ("MsgBoxLobby", (ui, _) => ui.Open<MsgBoxUI_Lobby, MsgBoxUI_Lobby.LobbyParam>(eUI_TYPE.MsgBoxLobby, new(false, "Isa", null, null))),
        ("MsgBoxLobby.Guild", (ui, _) => ui.Open<MsgBoxUI_Lobby, MsgBoxUI_Lobby.LobbyParam>(eUI_TYPE.MsgBoxLobby, new(true, "Isa", null, null))),
        ("MsgBoxNetworkError",
            (ui, _) => ui.Open<MsgBoxUI_NetworkError, MsgBoxUI_NetworkError.Param>(eUI_TYPE.MsgBoxNetworkError,
                new("Connection lost", "Looking for the realm…"))),
        ("MsgBox_ResetPoint", (ui, _) => ui.Open<MsgBoxUI_ResetPoint, MsgBoxUI_ResetPoint.Param>(eUI_TYPE.MsgBox_ResetPoint, new(
            null, null, "Reset points?", "All points that you spent come back.", [money_type_e.skillpoint_attack, money_type_e.skillpoint_defense], [24, 7],
            money_type_e.diamond, 50))),
        ("KeyPad", (ui, _) => ui.Open<KeyPadUI, KeyPadUI.Param>(eUI_TYPE.KeyPad, new(null, null, null))),
        ("KeyPad.Price", (ui, _) => ui.Open<KeyPadUI, KeyPadUI.Param>(eUI_TYPE.KeyPad, new(null, null, null, auctionMoney: true, auctionPrice: true))),
        ("LevelUp", (ui, _) => ui.Open<LevelUpUI, LevelUpUI.LevelUpUIParam>(eUI_TYPE.LevelUp, new(null))),
        ("LevelUp.Opens", (ui, _) => ui.Open<LevelUpUI, LevelUpUI.LevelUpUIParam>(
            eUI_TYPE.LevelUp, new(ContentsPreviewManager.Instance.GetLevelPreviews(2).Where(preview => preview.nLevel == 10).ToList()))),
        ("ContentsOpen", (ui, _) => ui.Open<ContentsOpenUI, MenuContentsPreviewData>(
            eUI_TYPE.ContentsOpen, ContentsOpenManager.Instance.GetMenuContentsOpenData(1006)!)),
        ("MenuCommonForm",
            (ui, _) => ui.SetMenuCommonUI(eUI_TYPE.Skill, "Skills",
                [new() { Money_type = money_type_e.gold }, new() { Money_type = money_type_e.diamond }, new() { Money_type = money_type_e.energy }])),
        ("ItemToolTip",
            (ui, _) => ui.Open<ItemTipUI, ItemTipUI.ItemTipBase>(eUI_TYPE.ItemToolTip,
                new ItemTipUI.ItemTipParam("Wind feather", "Material", "It falls upwards if you let it.", new(0.41f, 0.72f, 0.99f)))),
        ("CheckMsgBox", (_, stage) =>
        {
            // This box isn't opened through the UIManager: its scene is read onto the stage and
            // the component is taken from there. Initialize has to come before Set, which fills in
            // the texts.
            CheckMsgBox box = Scene.Read("CheckMsgBox", stage).Get<CheckMsgBox>()!;
            box.Initialize();
            box.Set("Sell all of it?", "Twelve wind feathers for 420 gold.", "The trader keeps them for an hour.", null);
        }),
        .. OfFeatures(),
        .. Sheets.Select(sheet => (sheet, (Action<UIManager, Node>)((_, stage) => Scene.Read(sheet, stage)))),
        ("IngameDebug", (ui, _) =>
        {
            // Writes three lines to the log first, so that there is something to read when the
            // debug view becomes active.
            for (int i = 1; i <= 3; i++) Log.Info($"Loaded [{i}] of 3 parts of the town");
            ui.m_IngameDebug!.Active = true;
        }),
        ("Waiting", (ui, _) => ui.showWaitImage(UIManager.eLoadingType.UI)),
    ];

    /// <summary>
    /// Each name is both the name of the sample and that of the scene to read. This must stay a
    /// computed property: the list above is initialized first, in the order of the text, and would
    /// find a field declared down here still null.
    /// </summary>
    static string[] Sheets => ["Rewards", "ItemSlots", "Choices", "Values", "Grids", "Motions", "Glitter"];

    /// <summary>Collects the samples of the other classes in this project whose names end in "Samples".</summary>
    static IEnumerable<(string Name, Action<UIManager, Node> Open)> OfFeatures() => typeof(WindowSamples).Assembly.GetTypes()
        .Where(type => type != typeof(WindowSamples) && type.Name.EndsWith("Samples", StringComparison.Ordinal))
        .OrderBy(type => type.Name, StringComparer.Ordinal)
        .SelectMany(type => (IReadOnlyList<(string, Action<UIManager, Node>)>)type.GetProperty(nameof(All))!.GetValue(null)!);

    /// <summary>
    /// The name stays empty except in the sample where somebody else is concerned. The dungeon
    /// samples hand this call to InDungeon as an action, together with 2, -1 or 0, so that the
    /// window opens under that setting.
    /// </summary>
    static void Fall(UIManager ui, string other = "") =>
        ui.Open<MsgBoxUI_Revival, MsgBoxUI_Revival.RevivalParam>(eUI_TYPE.MsgBoxRevival, new(null, null, other));

    /// <summary>
    /// Opens the box and, for the dismantling type only, names its buttons afterwards. Other boxes
    /// take the texts that their MsgInfo carries. Open can return null, in which case there is
    /// nothing to name.
    /// </summary>
    static void Ask(MsgInfo info)
    {
        MsgBoxUI? box = MsgBoxUI.Open(info);
        if (info.ePopUpType != ePOPUP_TYPE.Dismantal) return;
        // In this type of message box the first text is an amount, so the buttons get their texts afterwards.
        box?.SetOneButtonName("Good");
        // Both setters run because the dismantling type is used with one big button and with two,
        // and this code doesn't ask which of them is open.
        box?.SetTwoButtonName("Take apart", "Keep it");
    }

    /// <summary>
    /// Each entry is a factory, so every opening gets a new MsgInfo. The numbered text fields have
    /// no fixed meaning: text1 names a button in the first box, but holds an amount in the price
    /// and dismantling boxes. In the price boxes costCount and text1 state the same amount twice,
    /// as 6000 and "6,000", and must be changed together. MsgBox.Price and MsgBox.TooDear differ
    /// only in that amount, 60 against 6000, with checkAvailable set in both. The last entry has
    /// long German texts, which try how the box copes with wrapping.
    /// </summary>
    static IEnumerable<(string Name, Func<MsgInfo> Make)> Boxes() =>
    [
        ("MsgBox", () => new(eBTN_TYPE.TwoButton, Question, Words) { text1 = "Leave", text2 = "Stay" }),
        ("MsgBox.One", () => new(eBTN_TYPE.OneButton, "The realm rests", "It opens again in ten minutes.")),
        ("MsgBox.NoTitle", () => new(eBTN_TYPE.OneButton, "", "Enter your password.")),
        ("MsgBox.Three",
            () => new(eBTN_TYPE.ThreeButton, "Keep the changes?", "The new order of your skills isn't saved.") { text1 = "Save", text3 = "Discard" }),
        ("MsgBox.Delayed", () => new(eBTN_TYPE.TwoButtonDelayed, "Take it apart?", "What is taken apart never comes back.")),
        ("MsgBox.Price",
            () => new(eBTN_TYPE.MoneyButton, "More room?", "Eight more places in your bag.")
            {
                moneyType = money_type_e.diamond, costCount = 60, text1 = "60", checkAvailable = true,
            }),
        ("MsgBox.TooDear",
            () => new(eBTN_TYPE.MoneyButton, "More room?", "Eight more places in your bag.")
            {
                moneyType = money_type_e.diamond, costCount = 6000, text1 = "6,000", checkAvailable = true,
            }),
        ("MsgBox.Revival", () => new(eBTN_TYPE.RevivalButton, "You fell", "") { ePopUpType = ePOPUP_TYPE.Revival }),
        ("MsgBox.DungeonExit", () => new(eBTN_TYPE.DungeonExitButton, Question, Words)),
        ("MsgBox.OneBig",
            () => new(eBTN_TYPE.OneBigButton, "Taken apart", "This is what was left.")
            {
                ePopUpType = ePOPUP_TYPE.Dismantal, moneyType = money_type_e.gold, text1 = "1,250", text4 = "3", texItemImgName = [Picture(30000034)],
            }),
        ("MsgBox.TwoBig",
            () => new(eBTN_TYPE.TwoBigButton, "Take it apart?", "Wind feather")
            {
                ePopUpType = ePOPUP_TYPE.Dismantal, moneyType = money_type_e.gold, text1 = "1,250", text4 = "3", texItemImgName = [Picture(30000034)],
            }),
        ("MsgBox.Deploy",
            () => new(eBTN_TYPE.SpecialDeployButton, "Call the envoy?",
                "He stays for an hour and buys everything that you carry.") { ePopUpType = ePOPUP_TYPE.SpecialDeploy,
                    moneyType = money_type_e.diamond, text1 = "120" }),
        ("MsgBox.Item",
            () => new(eBTN_TYPE.TwoButton, "Use it now?", "Gives back 600 health at once.")
            {
                ePopUpType = ePOPUP_TYPE.OneItemSlot, text1 = "", text4 = "24", texItemImgName = [Picture(SampleGame.Potion)],
            }),
        ("MsgBox.Rewards",
            () => new(eBTN_TYPE.OneButton, "The way is open", "Both are yours from today on.")
            {
                ePopUpType = ePOPUP_TYPE.PremiumRewardOpen, text3 = "10", text4 = "1", text5 = "Traveller's rewards",
                texItemImgName = [Picture(SampleGame.Tonic), Picture(SampleGame.Parcel)],
            }),
        ("MsgBox.JobChange", () => new(eBTN_TYPE.TwoButton, "A new calling?", "") { ePopUpType = ePOPUP_TYPE.ExChange, text3 = "Lantern keeper" }),
        ("MsgBox.GuildWar", () => new(eBTN_TYPE.TwoButton, "Begin the war?", "Forty of yours stand ready.") { ePopUpType = ePOPUP_TYPE.GuildWarStart }),
        ("MsgBox.QuestRefresh",
            () => new(eBTN_TYPE.TwoButton, "Other orders?", "The board takes down what it offers now.")
            {
                ePopUpType = ePOPUP_TYPE.MaribelQuestRefreshWarning, text3 = "One of them is nearly done.",
            }),
        ("MsgBox.Couple", () => new(eBTN_TYPE.TwoButton, "Part ways?", "") { ePopUpType = ePOPUP_TYPE.CoupleBreak }),
        ("MsgBox.NotShow",
            () => new(eBTN_TYPE.TwoButton, "Walk there?", "The road leads through the marsh.") { ePopUpType = ePOPUP_TYPE.ChkNotShow, onNotShow = _ => { } }),
        ("MsgBox.Long",
            () => new(eBTN_TYPE.TwoButton, "Auf die Reise über den südlichen Pass gehen?",
                "Der Weg ist weit, das Wetter schlägt um, und wer jetzt aufbricht, kommt vor dem Morgen nicht an einer Laterne vorbei. Vorräte für zwei Tage "
                + "werden empfohlen.") { text1 = "Trotzdem aufbrechen", text2 = "Lieber hierbleiben" }),
    ];

    /// <summary>
    /// The parameter's class selects the kind of price box: a plain price, a price with what the
    /// player holds, a ticket, or goods. The last two share a class and differ only in the
    /// currency, energy or diamond. Goods is called inside the factory, so the tables are read when
    /// the box opens.
    /// </summary>
    static IEnumerable<(string Name, Func<MoneyMsgBoxParam> Make)> Prices() =>
    [
        ("MoneyMsgBox", () => new MoneyMsgBoxMoneyParam("Learn it again?", "All points of this skill come back.", money_type_e.gold, 1200, null)),
        ("MoneyMsgBox.Held", () => new MoneyMsgBoxMoneyWithHaveParam("Learn it again?", "All points of this skill come back.", money_type_e.gold, 1200, null)),
        ("MoneyMsgBox.Ticket", () => new MoneyMsgBoxMoneyTicektParam("No tickets left", "One more for today?", money_type_e.diamond, true, 30, "0/3", null)),
        ("MoneyMsgBox.Items", () => new MoneyMsgBoxGoodsParam(Goods(money_type_e.energy), 0)),
        ("MoneyMsgBox.Goods", () => new MoneyMsgBoxGoodsParam(Goods(money_type_e.diamond), 0)),
    ];

    /// <summary>
    /// The item must have a row in the table, and its icon must be found; neither case is handled
    /// here. Boxes calls this from its factories, so a wrong id shows up when that box is opened
    /// and not while the list is built.
    /// </summary>
    static Texture Picture(int item) => ItemManager.GetIconTexture(MetaTable.Instance.Get<item_data>(item))!;

    // Returns a currency with a shop where it is sold. In the sample tables no currency has a shop.
    static gamegoods_data Goods(money_type_e type) => new()
    {
        Type = type,
        Name_localkey = MetaTable.Instance.All<gamegoods_data>().First(row => row.Type == type).Name_localkey,
        Store_meta_id = 1,
        Item_check = true,
    };
}
