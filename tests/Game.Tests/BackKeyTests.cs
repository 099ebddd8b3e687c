using Ardo.Realm.Accounts;
using Ardo.Guilds;
using Ardo.Realm.Guilds;
using Ardo.Realm.Net;
using Ardo.Ui;
using ardo_define_guild;
using money_meta;
using Menu = ardo_define.DisplayUIType_e;

namespace Ardo;

/// <summary>Opens every window as a player does. Escape has to close only the topmost one, and Enter may only answer a question.</summary>
public sealed class BackKeyTests : FighterPlayer
{
    /// <summary>
    /// The windows that can be opened from each menu entry, as "button > button: window type". A button is given by the end of its path, a tab by "#" and its
    /// index, a button that opens no window by "*". "!" at the end means that Enter answers the window.
    /// </summary>
    static readonly (Menu Menu, string[] Ways)[] s_table =
    [
        (Menu.Inventory, [
            "m_badges/set: PopUpUpgradeSet", "m_badges/gear: PopUpPrefixSet", "page/more: SlotExtend!", "several: ItemMultiSell",
            "several > filter: ItemSellFilter", "#3 > m_page/detail: ItemDetail_Renewal",
        ]),
        (Menu.Skill, ["m_btnLevelUpMax: MoneyMsgBox!"]),
        (Menu.QuestJournal, ["m_btnStory: QuestEpisodeStory!"]),
        (Menu.Store, ["coupon: CouponPopup", "m_btnPurchase: StoreMsgBox!"]),
        (Menu.Mail, []),
        (Menu.Slate, []),
        (Menu.Socket, ["#1 > #6 > m_objAutoSelect/filter: SocketUgradeFilter"]),
        (Menu.Smelting, ["#3 > m_objCapsule: ItemMakeCapsule"]),
        (Menu.MaribelQuest, ["m_btnPremium: MsgBox!"]),
        (Menu.Making, ["hearth/detail: ItemDetail_Making", "narrow: MakingFilter!", "#2 > show: RankingSeasonPopup"]),
        (Menu.CollectionBook, []),
        (Menu.Pet, ["m_btnInfo: PetGuide"]),
        (Menu.Vehicle, ["m_btnGrade: TotalBonusGradeViewer", "#1 > m_btnShowDetail: StoreMsgBox"]),
        (Menu.Costume, ["#0 > chances: CostumeProbability"]),
        (Menu.Title, []),
        (Menu.Specialization, ["m_btn_enhanceView: SpecializationEnhancePopup", "#2 > m_btnChkLev: SpecializationLevPopup"]),
        (Menu.Dungeon, []),
        (Menu.Colosseum, ["show: RankingSeasonPopup", "shop: StoreCommon", "shop > m_btnPurchase: StoreMsgBox!"]),
        (Menu.TimeSpaceGarden, []),
        (Menu.Mission, []),
        (Menu.Achievement, ["benefit: ReputationBenefit"]),
        (Menu.Farm, ["m_btnGo: Making"]),
        (Menu.Friend, []),
        (Menu.Guild, [
            "m_btnChangeGuildName: NameChangePopup", "mine/more: GuildInfoPopup", "m_btnAdmin: CreateGuild", "m_btnDonation: GuildDonation",
            "#5 > m_btnPurchase: StoreMsgBox!", "#6 > m_btnExpansion: SlotExtend!", "#6 > m_btnSortPopup: GuildStorageFilterPopup!",
            "#8 > record/gifts: GuildWarRewardInfoPopup",
        ]),
        (Menu.Like, []),
        (Menu.AccessReward, []),
        (Menu.Event, []),
        (Menu.Exchange, ["m_btnBuy: AuctionPopupCheck!", "#1 > m_btnBuy: AuctionPopupBuyMoney!"]),
        (Menu.Ranking, ["season: SeasonTotalRank", "season > show: RankingSeasonPopup", "ranks/m_scrollTarget/m_row: ShowInforMation"]),
        (Menu.InfoMation, [
            "ahead: OpenContentsPreview", "m_btnGrowth: GrowthPopup", "m_objInfo/name: NameChangePopup", "titles: TitleMain",
            "clothes: Costume", "m_sockets/m_btnIcon: UnionSkillPopup",
        ]),
        (Menu.Option, ["#3 > language/change: OptionLanguage"]),
    ];

    /// <summary>Panels that a button opens inside a window. Escape has to close the panel before the window.</summary>
    static readonly (Menu Menu, string Button)[] s_boxes =
    [
        (Menu.Pet, "toys"), (Menu.Vehicle, "*m_row > m_vehicleCombatInfo/m_objOpneInfo/m_btnOpen"), (Menu.Costume, "#1 > class"), (Menu.Costume, "#5 > gives"),
    ];

    /// <summary>Windows that open from a button on the main screen.</summary>
    static readonly string[] s_screen =
        ["m_btnChannel: ChannelChangePopup", "m_cbWorldMap: WorldMap", "m_ChatNotice/chat: ChatUI", "m_btnUIOff: Picture"];

    /// <summary>Frames to wait for a button.</summary>
    const int PATIENCE = 300;

    /// <summary>Windows that open and close by themselves.</summary>
    static readonly eUI_TYPE[] s_passing = [eUI_TYPE.MenuCommonForm, eUI_TYPE.InGameNotice, eUI_TYPE.CombatPowerPopUp, eUI_TYPE.FadeScreen];

    static eUI_TYPE[] Windows => [.. Ui.UIRepository2D.All.Select(window => window.GetUIType()).Except(s_passing).Order()];

    static UIBase2D Top => Ui.UIRepository2D.All.Where(window => !window.IsHide && !s_passing.Contains(window.GetUIType()))
        .MaxBy(window => window.GetDepth())!;

    readonly List<string> m_wrong = [];

    [Fact]
    public void The_back_key_closes_the_uppermost_window_and_Enter_only_answers()
    {
        Character fighter = Begin();
        Realm.Game!.Do(() => Furnish(fighter));
        Await("our house", () => GuildManager.Instance.GuildInfo?.Level == 6);
        foreach (string way in s_screen) Go("The screen", way);
        foreach ((Menu menu, string[] ways) in s_table)
        {
            eUI_TYPE[] town = Windows;
            PressMenu($"{menu}", menu);
            Calm();
            Check($"{menu}", answers: false);
            foreach ((_, string button) in s_boxes.Where(box => box.Menu == menu)) PutAway($"{menu}", button);
            foreach (string way in ways) Go($"{menu}", way);
            GoBack($"{menu}", town);
        }
        Assert.True(m_wrong.Count == 0, string.Join('\n', m_wrong));
    }

    /// <summary>Clicks the buttons, checks the window that opens, and closes all again.</summary>
    void Go(string menu, string way)
    {
        eUI_TYPE[] start = Windows;
        string[] parts = way.TrimEnd('!').Split(": "), steps = parts[0].Split(" > ");
        eUI_TYPE[] below = start;
        foreach (string step in steps)
        {
            below = Windows;
            if (!Open(step)) m_wrong.Add($"{menu}, {way}: nothing comes of {step}");
        }
        if (Top.GetUIType() != Enum.Parse<eUI_TYPE>(parts[1])) m_wrong.Add($"{menu}, {way}: {Top.GetUIType()} comes");
        else
        {
            if (way.EndsWith('!'))
            {
                GoBack($"{menu}, {way}", below);
                Open(steps[^1]);
            }
            Check($"{menu}, {way}", way.EndsWith('!'));
        }
        while (Windows.Except(start).Any()) GoBack($"{menu}, {way}", null);
    }

    void PutAway(string menu, string box)
    {
        eUI_TYPE[] windows = Windows;
        string[] steps = box.Split(" > ");
        if (steps.Length > 1) Open(steps[0]);
        if (Find(Top, steps[^1]) is { } button) Tap(button);
        Calm();
        if (Top.Node.GetBelow<ClosesOnBackKey>() is null) m_wrong.Add($"{menu}: nothing comes of {box}");
        Press("Escape");
        Calm();
        if (!Windows.SequenceEqual(windows)
            || Top.Node.GetBelow<ClosesOnBackKey>() is not null) m_wrong.Add($"{menu}: the back key doesn't put {box} away alone");
    }

    /// <summary>Presses Enter. The topmost window has to close if `answers` is set, and otherwise nothing may change.</summary>
    void Check(string what, bool answers)
    {
        eUI_TYPE top = Top.GetUIType();
        eUI_TYPE[] before = Windows;
        Press("Enter");
        Calm();
        if (answers ? Windows.Contains(top) : !Windows.SequenceEqual(before)) m_wrong.Add($"{what}: Enter leads to {string.Join(", ", Windows)}");
    }

    /// <param name="to">The windows that have to be open afterwards; null means all except the topmost one.</param>
    void GoBack(string what, eUI_TYPE[]? to)
    {
        to ??= [.. Windows.Where(window => window != Top.GetUIType())];
        if (Top.GetUIType() == eUI_TYPE.WorldMap)
        {
            // From the map of a place, the back key leads to the map of the world first.
            Press("Escape");
            Calm();
            if (Top.GetUIType() != eUI_TYPE.WorldMap) m_wrong.Add($"{what}: the back key closes the map of a place at once");
        }
        Press("Escape");
        Calm();
        if (Windows.SequenceEqual(to)) return;
        m_wrong.Add($"{what}: the back key leads to {string.Join(", ", Windows)}");
        // Closes the remaining windows, so that the next case begins in the right state.
        for (int i = 0; i < 5 && Windows.Except(to).Any(); i++)
        {
            Press("Escape");
            Calm();
        }
        Assert.True(!Windows.Except(to).Any(), string.Join('\n', m_wrong));
    }

    /// <summary>Clicks a button of the topmost window. Returns whether another window has opened.</summary>
    bool Open(string button)
    {
        UIBase2D window = Top;
        if (button[0] == '#')
        {
            Tap(window.Node.GetAll<Toggle>(below: true).Where(tab => tab.Node.Name is "m_listToggle" or "m_listMenuBtns")
                .ElementAtOrDefault(int.Parse(button[1..])) ?? throw new InvalidOperationException(string.Join('\n', m_wrong)));
            Calm();
            return true;
        }
        if (button[0] == '*')
        {
            if (Find(window, button[1..]) is { } row) Tap(row);
            Calm();
            return true;
        }
        for (int frames = 0; frames < PATIENCE; frames += 20)
        {
            if (Find(window, button) is { } there) Tap(there);
            Calm();
            if (Top != window) return true;
        }
        return false;
    }

    Button? Find(UIBase2D window, string button) => (window.GetLayer() == eUI_LAYER.ROOT ? Ui.Node : window.Node).GetAll<Button>(below: true)
        .Find(found => PathOf(found.Node).EndsWith("/" + button, StringComparison.Ordinal) && IsInReach(found));

    /// <summary>Waits until the screen has been still for 30 frames, and skips tutorials.</summary>
    void Calm()
    {
        for (int quiet = 0; quiet < 30; quiet++)
        {
            Step();
            if (IsGuided()) quiet = 0;
        }
    }

    static string PathOf(Node node) => node.Parent is { } parent ? $"{PathOf(parent)}/{node.Name}" : node.Name;

    /// <summary>Gives the character enough money and a guild, so that all buttons are enabled.</summary>
    void Furnish(Character fighter)
    {
        GameServer game = Realm.Game!;
        foreach (money_type_e money in (money_type_e[])
            [money_type_e.gold, money_type_e.diamond, money_type_e.auction_diamond, money_type_e.colosseum_point, money_type_e.guild_point])
            game.Wallet.Earn(fighter, money, 100_000);
        Ardo.Realm.Guilds.Guild guild = game.Get<GuildRegistry>().Add("Latelamps");
        (guild.Level, guild.Gold) = (6, 100_000);
        game.Get<GuildMembers>().Join(guild, fighter);
        guild.Find(fighter.Id)!.Grade = GuildMemberGrade_e.Master;
    }
}
