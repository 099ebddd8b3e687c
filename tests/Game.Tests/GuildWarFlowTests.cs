/*
 * Plays guild wars, territories and alliances through the client's windows while the server's
 * state is open to direct changes. Each test starts with Begin and Settle, since the guild pages
 * need a guild that may fight. A step then usually presses a button and waits until the client
 * shows the outcome. Realm.Game.Do prepares or decides what would take too long to play, and
 * moving the clock or the territory's round skips the waiting. Fight and the beacon test both go
 * through Gather, which takes a war from arrival to the running fight.
 */
using Ardo.Data;
using Ardo.Guilds;
using Ardo.Guilds.Pages;
using Ardo.Realm;
using Ardo.Realm.Accounts;
using Ardo.Realm.Guilds;
using Ardo.Realm.Net;
using Ardo.Realm.Runs;
using Ardo.Realm.World;
using Ardo.Tests;
using Ardo.Ui;
using Ardo.World;
using ardo_define;
using ardo_define_guild;
using AllianceInfo = Ardo.Guilds.Pages.AllianceInfo;
using Guild = Ardo.Realm.Guilds.Guild;
using GuildInfo = Ardo.Guilds.Pages.GuildInfo;

namespace Ardo;

/// <summary>Guild wars and territories: the challenge, the way in, the fight, the result and the way back.</summary>
public sealed class GuildWarFlowTests : FighterPlayer
{
    /// <summary>
    /// WINDROW is matched against territory ids and LAMP against creature ids. LAMP is also the
    /// last of the four creatures that the beacon test destroys.
    /// </summary>
    const int WINDROW = 502, LAMP = 30604;

    /// <summary>
    /// Looked up at every use, so a lambda that reads it sees the window as soon as it opens; until
    /// then it yields null.
    /// </summary>
    static GuildWarChallengeUI? Form => Shown<GuildWarChallengeUI>(eUI_TYPE.GuildWarChallenge);

    /// <summary>
    /// The exclamation mark only quiets the compiler. Page still checks for null, while Menu relies
    /// on the window being open.
    /// </summary>
    static GuildUI House => Shown<GuildUI>(eUI_TYPE.GuildInfo)!;

    [Fact]
    public void A_guild_challenges_another_one()
    {
        Settle(Begin());
        PressMenu("the guild", DisplayUIType_e.Guild);
        Menu(GuildUI.ePAGE.GuildWar);
        Look("wars");
        Press("somebody to fight", () => Page<GuildWarUI_Info>(GuildUI.ePAGE.GuildWar)?.m_btnSearch);
        // The grid fills after the search page has opened, so the test waits for at least three
        // opponents before it presses in the first row.
        Await("guilds as good as ours", () => Page<GuildWarUI_Search>(GuildUI.ePAGE.WarSearch)!.m_reuseGrid.Data.Count > 2);
        Look("opponents");
        Press("the first",
            () => Page<GuildWarUI_Search>(GuildUI.ePAGE.WarSearch)!.m_reuseGrid.Rows.FirstOrDefault()?.Node.GetAll<Button>(below: true)
                .Find(button => button.Node.Name == "go"));
        // The rows are typed by their base, hence the cast. The kind is chosen by the row's data,
        // so the order of the list doesn't matter.
        Press("the quarry", () => Form?.m_TypeInfoes.Rows.Cast<GuildWarTypeRow>().FirstOrDefault(row => row.Data == GuildWarType_e.FreeForAll)?.m_btnSelect);
        Look("challenge");
        Press("send it", () => Form?.m_btnApply);
        // The page has to be visible as well, because a page can be in the menu's table without
        // being shown. The battle slot tells an arranged war from a card that has none.
        Await("it stands among the wars",
            () => Page<GuildWarUI_Info>(GuildUI.ePAGE.GuildWar) is { Node.ActiveInTree: true } page
                && page.m_reuseGrid.Data.Any(card => card.battleSlot is not null));
        Look("arranged");
        Press("Escape");
        // One Escape must lead straight to the guild's main page. Going back to the search page
        // would offer opponents for a challenge that has already been sent.
        Await("home, not the opponents again", () => Page<GuildInfo>(GuildUI.ePAGE.InfoMain) is { Node.ActiveInTree: true });
    }

    /// <summary>All types of war one after the other with the same client, so that leftovers of one war would show in the next.</summary>
    [Fact]
    public void Each_kind_of_war_is_called_fought_won_and_left()
    {
        Character fighter = Begin();
        Settle(fighter);
        // The loop relies on the order of the enum: it runs from HUNT up to, but not including,
        // TerritoryWar, which has a test of its own below.
        for (GuildWarType_e kind = GuildWarType_e.HUNT; kind < GuildWarType_e.TerritoryWar; kind++) Fight(fighter, kind);
        // Every pass of the loop adds one war, so three passes make three. Another kind placed
        // before TerritoryWar in the enum would change this number.
        Assert.Equal(3, Ours(fighter).Wars.All);
    }

    [Fact]
    public void A_beacon_is_bid_for_lit_and_kept()
    {
        Character fighter = Begin();
        Settle(fighter);
        Realm.Game!.Do(() =>
        {
            // The gold is set rather than added, so that the sum after the bid is exact. The guild
            // also enters an alliance as its master.
            Guild guild = Ours(fighter);
            guild.Gold = 20_000;
            Realm.Game.Get<AllianceManagement>().Enter(Realm.Game.Get<AllianceRegistry>().Add("Latestayers"), guild, GuildGrade_e.Master);
        });
        PressMenu("the guild", DisplayUIType_e.Guild);
        // The alliance was made on the server, so the client has to learn of it before the
        // territory page is opened.
        Await("we aren't alone", () => GuildManager.Instance.GetAllianceAccessState() == GuildManager.AllianceAccessState.EXIST);
        Menu(GuildUI.ePAGE.GuildTerritory);
        TerritoryWarUI_Detail map = Page<TerritoryWarUI_Detail>(GuildUI.ePAGE.GuildTerritory)!;
        Press("Windrow", () => map.m_zoneItems.Find(item => item.bindData?.info.Territory_meta_id == WINDROW)?.m_btnSelect);
        Look("beacon map");
        Press("the bids", () => map.m_toggleGroup.GetToggle(1));
        Press("we bid", () => map.m_bidding.m_btnBid);
        // Looks the popup up at each call. If it has closed, the text compared below is null and
        // the assertion fails.
        TerritoryWarUI_BiddingPopup? Bid() => Shown<TerritoryWarUI_BiddingPopup>(eUI_TYPE.TerritoryBiddingKeyPad);
        Await("the pad", () => Ui.IsOpenUI(eUI_TYPE.KeyPad));
        Type("12000");
        Pass(1);
        // The first Enter only closes the key pad and keeps the number, and the second comes too soon: nothing may be sent yet.
        Press("Enter");
        PressAtOnce("Enter");
        // Both halves count: the key pad must be gone, and the popup must still stand there with
        // the number typed. A bid sent too early would be caught here.
        Assert.Equal((false, "12,000"), (Ui.IsOpenUI(eUI_TYPE.KeyPad), Bid()?.m_lbInputCost.Text));
        Pass(1);
        Press("Enter");
        // The bid counts as made only when it stands in the list under our guild's name, not when
        // the popup closes.
        Await("our bid", () => map.m_bidding.m_listGrid.Data.Any(bid => bid.BidInfo.Guild_name == "Latelamps"));
        // 20,000 gold less the bid of 12,000 leaves 8,000, so the bid is paid at once and only one
        // time.
        Assert.Equal(8_000, Ours(fighter).Gold);
        Look("beacon bid");

        // The bidding ends, and soon after it the territory opens for the fighters.
        At(TimeSpan.FromMinutes(40));
        Await("who fights", () => Realm.Game.Get<Realm.Guilds.Territories>().State.Phase == TerritoryPhase.Ready);
        // Puts the round at 44 minutes and 20 seconds. Gather later skips one minute, which leads
        // to 45:20 and so past the mark of 45 minutes, while the player still has time to enter
        // before it.
        At(TimeSpan.FromMinutes(45) - TimeSpan.FromSeconds(40));
        Press("its keepers", () => map.m_toggleGroup.GetToggle(0));
        Await("the way is open", () => map.m_info.m_btnEnter.isEnabled);
        Look("beacon open");
        Press("in", () => map.m_info.m_btnEnter);
        Gather(AreaType_e.TerritoryWar, "beacon");
        StartAnew();
        // After the new login the client has to get the running fight from the server again. The
        // check for more than one row is needed because TrueForAll is also true for an empty
        // array.
        Await("the same fight, with its clock and all names", () => IsIn(AreaType_e.TerritoryWar) && GuildManager.Instance.StepLeft > TimeSpan.FromMinutes(5)
            && Sides.ToArray() is { Length: > 1 } sides && Array.TrueForAll(sides, row => row.m_lbTeamName.Text.Length > 0));
        Look("beacon again");
        // Single also asserts that just one run exists and that it holds one such creature;
        // anything else throws.
        Realm.World.Position lamp = Realm.Game.Get<Ardo.Realm.Runs.RunRegistry>().All.Single().Zone.Creatures.Single(creature => creature.Row.Meta_id == LAMP)
            .Position;
        // Compares the client's position with the server's, with less than 2 units of tolerance.
        // The message shows the client's value if they differ.
        Assert.True(Vector3.Distance(GuildManager.Model.GimmickPos, new((float)lamp.X, (float)lamp.Y, (float)lamp.Z)) < 2, $"{GuildManager.Model.GimmickPos}");
        Press("some company", () => Side(row => row.m_btnAlly)?.m_btnAlly);
        AnswerYes();
        Await("they stand with us", () => Side(row => row.m_btnBreakAlly) is not null);
        Look("beacon together");
        Press("enough company", () => Side(row => row.m_btnBreakAlly)?.m_btnBreakAlly);
        AnswerYes();
        // The first condition alone would also hold with an empty board, so a row must offer the
        // alliance again, too.
        Await("each for itself", () => Side(row => row.m_btnBreakAlly) is null && Side(row => row.m_btnAlly) is not null);
        // Strikes down the four creatures one by one in the fighter's name, so that the win falls
        // to his guild. The run is looked up inside each call, on the server's side, and the
        // damage is far more than a fight would deal.
        foreach (int part in (int[])[30601, 30602, 30603, 30604])
            Realm.Game.Do(() =>
            {
                Zone ground = Realm.Game.Get<Ardo.Realm.Runs.RunRegistry>().All.Single().Zone;
                HitResolver.Damage(ground.Creatures.Single(creature => creature.Row.Meta_id == part),
                    ground.Avatars.Single(avatar => avatar.Character.Id == fighter.Id), 100_000_000);
            });
        Await("the result", () => Shown<GuildWarResultPopup>(eUI_TYPE.GuildWarResultPopup) is { m_objWin.ActiveInTree: true });
        Look("beacon won");
        Press("home", () => Shown<GuildWarResultPopup>(eUI_TYPE.GuildWarResultPopup)?.m_btnOK);
        Await("the town", () => IsIn(AreaType_e.Town));
        PressMenu("the guild", DisplayUIType_e.Guild);
        Menu(GuildUI.ePAGE.GuildTerritory);
        // Read again, because the page held so far dates from before the new login and the
        // journey.
        map = Page<TerritoryWarUI_Detail>(GuildUI.ePAGE.GuildTerritory)!;
        Press("Windrow", () => map.m_zoneItems.Find(item => item.bindData?.info.Territory_meta_id == WINDROW)?.m_btnSelect);
        // The owner's name and the dungeon button both come from the won fight, so the test waits
        // for the two together.
        Await("its fire is ours, and what lies below", () => map.m_info.m_lbGuild.Text == "Latelamps" && map.m_info.m_btnDungeon.Node.ActiveInTree);
        Look("beacon kept");
        Menu(GuildUI.ePAGE.RaidMain);
        Press("the stair", () => Page<GuildRaidUI_Main>(GuildUI.ePAGE.RaidMain)!.m_btnDungeon);
        Await("what lies below Windrow",
            () => Page<GuildRaidUI_Dungeon>(GuildUI.ePAGE.DungeonInfo)?.m_dungeonList.m_reuseGrid.ChosenData.dungeonMeta?.Title == "Below Windrow");
        Look("beacon below");
    }

    [Fact]
    public void An_alliance_takes_the_guild_in()
    {
        Settle(Begin());
        PressMenu("the guild", DisplayUIType_e.Guild);
        Menu(GuildUI.ePAGE.GuildTerritory);
        TerritoryWarUI_Detail map = Page<TerritoryWarUI_Detail>(GuildUI.ePAGE.GuildTerritory)!;
        // The guild has no alliance yet, so this toggle must be refused with a message.
        Press("the walls, which are for alliances", () => map.m_tabBtns.GetToggle(1));
        AwaitText("Walls and people belong to alliances.");
        // The refusal must also undo the toggle: the first tab stays selected, the map layer stays
        // on and the zone layer stays off.
        Assert.Equal((0, true, false), (map.m_tabBtns.SelectedIndex, map.m_mapLayer.Active, map.m_zoneLayer.Node.Active));
        // Menu doesn't fit here, since it waits for the page that belongs to the entry itself.
        // Without an alliance the entry leads to the search page, which the next step uses.
        Press("alliances",
            () => Shown<GuildUI>(eUI_TYPE.GuildInfo)?.m_listMenuBtns.Find(entry => entry.m_ePage == GuildUI.ePAGE.AllianceMain)?.Node.Get<Toggle>());
        Press("one of the coast",
            () => Page<AllianceSearch>(GuildUI.ePAGE.AllianceSearch)?.m_reuseGrid.Rows
                .FirstOrDefault(row => row.Data.Name == "Latecomers")?.Node.Get<Toggle>());
        Press("may we", () => Page<AllianceSearch>(GuildUI.ePAGE.AllianceSearch)!.m_plate.m_btnJoin);
        AnswerYes();
        // The alliance's main page is now filled: its root is visible, it bears the right name,
        // and the button for members is shown.
        Await("it's ours, too",
            () =>
                Page<AllianceInfo>(GuildUI.ePAGE.AllianceMain) is { m_objRoot.ActiveInTree: true, m_lbName.Text: "Latecomers",
                    m_btnMember.Node.ActiveInTree: true });
        Look("alliance joined");
    }

    /// <summary>Starts ten minutes after an even hour, when the server accepts bids.</summary>
    protected override RealmSettings Set(RealmSettings settings)
    {
        RealmClock.Is(new(2026, 10, 7, 18, 10, 0, DateTimeKind.Utc));
        return settings;
    }

    /// <summary>Sets the territory's schedule so that it has begun this long ago.</summary>
    void At(TimeSpan time) => Realm.Game!.Do(() => Realm.Game.Get<Realm.Guilds.Territories>().State.Round = Realm.Game.Now - time);

    /// <summary>Returns the player's guild. It is read on the server's thread, since that thread changes guilds.</summary>
    Guild Ours(Character fighter) => Realm.Game!.Read(() => Realm.Game.Get<GuildRegistry>().Of(fighter))!;

    /// <summary>
    /// Takes one war from the call to the way home. The server adds the war and later decides it,
    /// while the player uses the client for everything between. It leaves the client in the town
    /// without a trace of the war, which the next call depends on.
    /// </summary>
    void Fight(Character fighter, GuildWarType_e kind)
    {
        long war = 0;
        GameServer game = Realm.Game!;
        // The war is due in 30 seconds, which leaves time to walk in. The minute that Gather skips
        // goes past that. The id is kept to find the war again when it is decided.
        game.Do(() => war = game.Get<GuildWars>().Add(kind, game.Now.AddSeconds(30), game.Get<BotGuilds>().All.First(), Ours(fighter)).Id);
        Await("somebody calls", () => InGameButton() is { Node.ActiveInTree: true });
        Look(kind + " called");
        // The button shows a text until the player closes the text.
        Node words = InGameButton()!.Node.Get<Combat.ShortCutMenuButton>()!.m_objNotice!;
        // The text's node was taken before the press, so the same node can be checked afterwards.
        Press("read", () => InGameButton()?.Node.Get<Combat.ShortCutMenuButton>()?.m_btnNoticeClose);
        Assert.False(words.Active);
        Press("where", InGameButton);
        // Takes the first card whose start button is both visible and enabled, which passes over
        // cards that can't be entered.
        Press("in",
            () => Page<GuildWarUI_Info>(GuildUI.ePAGE.GuildWar)?.m_reuseGrid.Rows.Cast<GuildWarBattleCard>()
                .FirstOrDefault(card => card.m_btnStart is { isEnabled: true, Node.ActiveInTree: true })?.m_btnStart);
        AnswerYes();
        Gather(AreaType_e.GuildWar, $"{kind}");
        // More than one fighter on each side is needed: the player is not alone, and there are
        // enemies for the blow that is dealt below.
        Await("both have come", () => GuildManager.Model.BattleSlotInfo is { Our_guild_entry_count: > 1, Other_guild_entry_count: > 1 });
        game.Do(() =>
        {
            // The points and the blow have to come before the run ends, because the win that is
            // awaited next rests on them.
            game.Get<GuildWars>().Find(war)!.RedPoints += 100;
            Run run = game.Get<Ardo.Realm.Runs.RunRegistry>().All.Single();
            Avatar ours = run.Zone.Avatars.Single(avatar => avatar.Character.Id == fighter.Id);
            // Without any damage the war would be a draw.
            HitResolver.Damage(run.Zone.Avatars.First(ours.IsEnemy), ours, 1);
            run.End();
        });
        Await("the result", () => Shown<GuildWarResultPopup>(eUI_TYPE.GuildWarResultPopup) is { m_objWin.ActiveInTree: true });
        Look(kind + " won");
        // The name must end the line; words before it are allowed.
        Assert.EndsWith(game.Get<BotGuilds>().All.First().Name, Shown<GuildWarResultPopup>(eUI_TYPE.GuildWarResultPopup)!.m_lbAgainst.Text);
        Press("home", () => Shown<GuildWarResultPopup>(eUI_TYPE.GuildWarResultPopup)?.m_btnOK);
        // Slot data left over from this war would already satisfy the wait for both sides in the
        // next Fight, so it has to be gone before the method returns.
        Await("the town, and nothing left of the war",
            () => IsIn(AreaType_e.Town) && GuildManager.Instance.BattleProcessor is null && GuildManager.Model.BattleSlotInfo is null);
    }

    /// <summary>Waits for the war's map, and skips the time that is left until the fight begins.</summary>
    void Gather(AreaType_e ground, string name)
    {
        // The name labels the pictures and also decides, further down, whether the message about
        // the leaders is awaited.
        Await("the ground", () => IsIn(ground));
        Look(name + " waited for");
        // One minute covers both callers: a war that begins 30 seconds after it was added, and a
        // territory that was set 40 seconds before its mark.
        RealmClock.Advance(TimeSpan.FromMinutes(1));
        // Asks for this step or a later one, because the countdown may move on between two looks.
        Await("they count", () => GuildManager.Instance.BattleStep >= Event_Zone_Step_e.CountDown);
        RealmClock.Advance(TimeSpan.FromSeconds(7));
        Await("it has begun", () => GuildManager.Instance.BattleStep == Event_Zone_Step_e.Started);
        Look(name + " begun");
        // Fight passes the kind's own name, so this holds for FreeForAll only; the beacon test
        // passes "beacon" and goes on. Either of the two messages will do.
        if (name == nameof(GuildWarType_e.FreeForAll)) Await("who leads the two sides", () => Says("They lead.") || Says("leads now"));
        Pass(5);
        Look(name + " fought");
        // The first Escape opens the question and the second one refuses it, so the player is
        // still in the fight when the caller continues.
        Press("Escape");
        Await("whether she leaves", () => Ui.IsOpenUI(eUI_TYPE.MsgBox));
        Press("Escape");
        Await("she stays", () => !Ui.IsOpenUI(eUI_TYPE.MsgBox));
    }

    /// <summary>The client is disconnected by another login during the fight, and the player logs in again.</summary>
    void StartAnew()
    {
        // The second client is disposed right after its login, before the player logs in again
        // with the same account.
        using (TestClient other = new(Realm)) other.Login("anna");
        AwaitText(LocalizeText.Translation(20026));
        Confirm();
        Await("the title", () => SceneNow == eSCENE_TYPE.Login && Title is { m_BtnLogin.Node.ActiveInTree: true });
        LogIn("anna", "secret");
        Await("the characters", () => SceneNow == eSCENE_TYPE.Lobby && Says("Fighter"));
        // Returns without waiting for the world; the caller waits for the zone and the state of
        // the fight.
        Press("the start", () => Selection.m_BtnStart);
    }

    /// <summary>The rows of the other guilds on the territory's board.</summary>
    static IEnumerable<GuildTerritoryTeamItem> Sides =>
        Shown<GuildTerritoryUI_InGameBoard>(eUI_TYPE.GuildTerritoryInGameBoard)?.m_otherTeams.Rows.Cast<GuildTerritoryTeamItem>() ?? [];

    /// <summary>Returns the first guild whose row shows this button; null if none does.</summary>
    static GuildTerritoryTeamItem? Side(Func<GuildTerritoryTeamItem, Button> deed) => Sides.FirstOrDefault(row => deed(row).Node.ActiveInTree);

    /// <summary>
    /// Null if the window is closed, the page is missing or it has another type. A page that is
    /// returned may still be hidden, so callers check ActiveInTree where that matters.
    /// </summary>
    static T? Page<T>(GuildUI.ePAGE page) where T : GuildBase => House?.m_menus.GetValueOrDefault(page) as T;

    /// <summary>The guild war's button below the menu. The button is shown only while a war is open.</summary>
    static Button? InGameButton() => Shown<Combat.InGameInfoUI>(eUI_TYPE.InGameInfo)?.Node.GetAll<Combat.ShortCutMenuButton>(below: true, inactive: true)
        .Find(button => button.ShortCutType == Combat.InGameInfoContentManager.E_SHORTCUT_BUTTON_TYPE.E_GUILDWAR)?.Node.Get<Button>();

    /// <summary>Creates a guild that can take part in all wars, with the player as its master.</summary>
    Guild Settle(Character fighter)
    {
        Guild guild = null!;
        Realm.Game!.Do(() =>
        {
            // The guild is made inside the server's action and handed out through the local
            // variable.
            guild = Realm.Game.Get<GuildRegistry>().Add("Latelamps");
            (guild.Level, guild.Fights, guild.WarGrade) = (6, true, GuildMemberGrade_e.Master);
            // Joining comes first, because the member whose grade is raised next is found only
            // after that.
            Realm.Game.Get<GuildMembers>().Join(guild, fighter);
            guild.Find(fighter.Id)!.Grade = GuildMemberGrade_e.Master;
        });
        // Level 6 was set above, so seeing it proves that the client has this guild's data.
        // Opening the guild's menu before that would race with the server.
        Await("our house", () => GuildManager.Instance.GuildInfo?.Level == 6);
        return guild;
    }

    /// <summary>
    /// Presses the entry for this page and returns only once the page is visible, so callers can
    /// use it at once. The house has to be open already.
    /// </summary>
    void Menu(GuildUI.ePAGE page)
    {
        Press($"{page}", () => House.m_listMenuBtns.Find(entry => entry.m_ePage == page)?.Node.Get<Toggle>());
        Await($"{page}", () => House.m_menus[page].Node.ActiveInTree);
    }

    /// <summary>
    /// The zone's type alone doesn't prove arrival: the character's body must exist and loading
    /// must be complete before buttons are pressed.
    /// </summary>
    static bool IsIn(AreaType_e area) => DataManager.Instance.Access<Data.World>().ZoneType == area
        && UnitManager.Instance?.PC is { p_UnitParts: not null } && GameManager.Instance?.p_LoadedState == GameManager.LOAD_STATE.LOAD_COMPLETE;
}
