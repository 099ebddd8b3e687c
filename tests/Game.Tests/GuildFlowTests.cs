/*
 * Drives the guild window as a player would: each test presses controls in the client's UI and
 * checks the outcome in the client's pages and, at many steps, in the server's own guild data.
 * Page and House look up the open window at each use, while GuildOf reads the server. The steps
 * build on each other: the guild founded first supplies the gold, members and items that later
 * steps spend, so moving or removing one can change the numbers expected further down. Bert is a
 * second player, played by sending messages through TestClient.
 */
using Ardo.Badges;
using Ardo.Guilds;
using Ardo.Guilds.Pages;
using Ardo.Guilds.Storage;
using Ardo.Items;
using Ardo.Net;
using Ardo.People;
using Ardo.Realm.Accounts;
using Ardo.Realm.Guilds;
using Ardo.Tests;
using Ardo.Ui;
using ardo_define;
using ardo_define_guild;
using ardo_msg_area;
using ardo_msg_guild;
using GuildInfo = Ardo.Guilds.Pages.GuildInfo;
using GuildMemberInfo = Ardo.Guilds.Pages.GuildMemberInfo;
using GuildStorage = Ardo.Guilds.Pages.GuildStorage;

namespace Ardo;

/// <summary>A player founds a guild, accepts a member and uses every page of the guild window. Then the player applies to another guild.</summary>
public sealed class GuildFlowTests : WarriorPlayer
{
    /// <summary>
    /// The null-forgiving mark only silences the nullable warning: while the guild window is
    /// closed, this still yields null. Page relies on that and tests it with a question mark,
    /// whereas a direct use such as House.Node would throw.
    /// </summary>
    static GuildUI House => Shown<GuildUI>(eUI_TYPE.GuildInfo)!;

    /// <summary>Returns the player's guild. It is read on the server's thread, since that thread changes guilds.</summary>
    Guild? GuildOf(Character who) => Realm.Game!.Read(() => Realm.Game.Get<GuildRegistry>().Of(who));

    [Fact]
    public void A_guild_is_founded_filled_used_and_ended()
    {
        Character brenna = Begin(Grow);
        PressMenu("the guilds", DisplayUIType_e.Guild);
        Await("those of the coast", () => Page<GuildSearch>(GuildUI.ePAGE.InfoSearch) is { m_reuseGrid.Data.Count: >= 4, m_plate.Node.ActiveInTree: true });
        Look("search");
        Press("founding", () => Page<GuildSearch>(GuildUI.ePAGE.InfoSearch)?.m_btnCreateGuild);
        CreateGuildUI form = Shown<CreateGuildUI>(eUI_TYPE.CreateGuild)!;
        Write("the name", () => form.m_inputNameCreate, "Latelamps");
        // With this toggle off, the guild is founded with TakesAll false, as is checked after the
        // founding. Bert's later application therefore waits at the door instead of making him a
        // member at once.
        Assert.False(form.m_tgJoinPermission.Value);
        Press("it's founded", () => form.m_btnCreate);
        Await("the house",
            () => Page<GuildInfo>(GuildUI.ePAGE.InfoMain) is { m_objRoot.ActiveInTree: true, m_lbGuildName.Text: "Latelamps" }
                && !Ui.IsOpenUI(eUI_TYPE.CreateGuild));
        // Ours asks the server again at each call, so a check sees the guild as it is now. It may
        // only be used while Brenna has a guild: after the end the result is null, and the last
        // step calls GuildOf directly.
        Guild Ours() => GuildOf(brenna)!;
        Assert.Equal((GuildMemberGrade_e.Master, false), (Ours().Find(brenna.Id)!.Grade, Ours().TakesAll));
        Look("founded");

        Assert.Equal("Guild", Shown<MenuCommonFormUI>(eUI_TYPE.MenuCommonForm)!.m_lbTitle.Text);

        GuildInfo home = Page<GuildInfo>(GuildUI.ePAGE.InfoMain)!;
        Press("the pencil", () => home.m_btnNoticeModify);
        Write("words for the door", () => home.m_inputNotice, "Soup at eight.");
        Press("Enter");
        Await("they hang there", () => Ours().Notice == "Soup at eight." && home.m_lbNotice is { Node.ActiveInTree: true, Text: "Soup at eight." });
        // Escape has to discard the draft. The pencil is pressed once more afterwards to prove it:
        // the input must start from the saved "Soup at eight." and not from "Soup at", and the
        // server's notice must be unchanged.
        Press("the pencil", () => home.m_btnNoticeModify);
        Write("half a thought", () => home.m_inputNotice, "Soup at");
        Press("Escape");
        Await("it was none", () => home.m_lbNotice.Node.ActiveInTree);
        Press("the pencil", () => home.m_btnNoticeModify);
        Assert.Equal(("Soup at eight.", "Soup at eight."), (home.m_inputNotice.Value, Ours().Notice));
        Press("Escape");

        Press("giving", () => home.m_btnDonation);
        Press("as much as there is", () => Shown<GuildDonation>(eUI_TYPE.GuildDonation)?.m_count.m_btnMax);
        Press("500 gold each", () => Shown<GuildDonation>(eUI_TYPE.GuildDonation)?.m_btnDonation);
        AwaitText("The guild thanks you.");
        Await("nothing is left to give today",
            () => Shown<GuildDonation>(eUI_TYPE.GuildDonation)!.m_btnReset.Node.ActiveInTree
                && BadgeManager.Instance.GetBagdeCount(eBadgeType.GuildDonationItem, 0) == 0);
        Look("given");
        Press("Escape");
        // At 500 gold each, 2500 gold stands for five donations. The check sets lower limits only,
        // so a larger daily number would pass as well. The skill bought further down needs this
        // gold.
        Assert.True(Ours().Gold >= 2500 && Ours().Exp >= 250);

        using TestClient bert = Visit(Ours().Id);
        Await("the lamp", () => BadgeManager.Instance.GetBagdeCount(eBadgeType.GuildMemberTab, 0) > 0);
        Menu(GuildUI.ePAGE.InfoMember);
        Press("the door", () => Page<GuildMemberUI>(GuildUI.ePAGE.InfoMember)?.m_tab.GetToggle(1));
        Await("somebody waits", () => Says("Bert"));
        Look("door");
        Press("come in",
            () => Page<GuildMemberUI>(GuildUI.ePAGE.InfoMember)!.m_Accept.m_reuseGrid.Rows.OfType<PersonRow>()
                .FirstOrDefault(row => row.Data.Name == "Bert")?.m_btnDeed[0]);
        Await("two live here", () => Ours().Members.Exists(member => member.Name == "Bert"));
        Press("the people", () => Page<GuildMemberUI>(GuildUI.ePAGE.InfoMember)!.m_tab.GetToggle(0));
        Press("Bert", () => People.m_reuseGrid.Rows.FirstOrDefault(row => row.Data.Name == "Bert")?.Node.Get<Toggle>());
        // Index 1 of the grade buttons stands for SemiMaster, which the page shows as "Deputy".
        // The buttons act on the member selected in the list, so Bert has to be chosen first.
        Press("he is the deputy", () => People.m_plate.m_btnGradeList[1]);
        AnswerYes();
        Await("he is",
            () => Ours().Members.Find(member => member.Name == "Bert")!.Grade == GuildMemberGrade_e.SemiMaster && People.m_plate.m_lbGrade.Text == "Deputy");
        Look("people");

        Menu(GuildUI.ePAGE.InfoSkill);
        long gold = GuildManager.Instance.GuildInfo!.Guild_money_gold;
        // Only the client's copy of the guild's money is emptied; the server still holds the
        // donated gold. The refusal thus rests on the client's number, and the old value has to be
        // put back before the second press, or that purchase would be refused too.
        GuildManager.Instance.GuildInfo.Guild_money_gold = 0;
        Press("too dear", () => Page<GuildSkillUI>(GuildUI.ePAGE.InfoSkill)?.m_reuseGrid.Rows.Cast<GuildSkillItem>().FirstOrDefault()?.m_btnBuyUsedSkill);
        AwaitText("There isn’t enough guild money for that.");
        GuildManager.Instance.GuildInfo.Guild_money_gold = gold;
        Press("full bowls", () => Page<GuildSkillUI>(GuildUI.ePAGE.InfoSkill)?.m_reuseGrid.Rows.Cast<GuildSkillItem>().FirstOrDefault()?.m_btnBuyUsedSkill);
        // The guild held at least 2500 gold after the donation, so 1500 or less shows that the
        // server took the price. The time left is read from the client's list and shows that the
        // running skill has arrived there too.
        Await("they are at work",
            () => Ours().Gold <= 1500 && Page<GuildSkillUI>(GuildUI.ePAGE.InfoSkill)!.m_reuseGrid.Data[0].Left > TimeSpan.FromMinutes(100));
        Look("skills");

        Menu(GuildUI.ePAGE.InfoStore);
        // The balance is read before the purchase, so the check below is a difference: 12 points
        // would have to become 10. The price of two depends on what stands first on the shelf,
        // since the first visible purchase button is pressed.
        int points = (int)PointsOf(brenna);
        Press("a whetstone",
            () => Page<StoreGuildUI>(GuildUI.ePAGE.InfoStore)!.m_shelf.Node.GetAll<Commerce.StoreItemInfo>(below: true)
                .Find(cell => cell.m_btnPurchase.Node.ActiveInTree)?.m_btnPurchase);
        Press("yes", () => Shown<Commerce.StoreMsgBoxUI>(eUI_TYPE.StoreMsgBox)?.m_btnConfirm);
        Await("it is paid with points", () => PointsOf(brenna) == points - 2);
        Look("shop");
        Realm.Game!.Do(() => Realm.Game.Wallet.Earn(brenna, money_meta.money_type_e.diamond, 10));
        Press("new goods", () => Page<StoreGuildUI>(GuildUI.ePAGE.InfoStore)!.m_btnRefresh);
        Press("their price", () => Shown<MsgBoxUI>(eUI_TYPE.MsgBox)?.m_msgBoxItem.m_TwoButtonMoney!.btnInfo1.btnObject);
        Await("the next ones are dearer", () => Page<StoreGuildUI>(GuildUI.ePAGE.InfoStore)!.m_lbRefreshPrice.Text == "4", atMost: 20);

        Realm.Game.Do(() =>
        {
            // Both kinds of item get a stack of three. The check that follows wants exactly two
            // entries with a count of 3 and doesn't look at their order.
            foreach (int thing in new[] { 30000702, 30000705 }) Realm.Game.Get<Realm.Guilds.GuildStorage>().Put(Ours(), thing, 3, GuildItemSrc_e.GuildQuest);
        });
        Menu(GuildUI.ePAGE.Storage);
        Await("whetstones and oil", () => Page<GuildStorage>(GuildUI.ePAGE.Storage)!.m_inventory.m_reuseGrid.Data is [{ Item_count: 3 }, { Item_count: 3 }]);
        Press("the orders", () => Page<GuildStorage>(GuildUI.ePAGE.Storage)!.m_inventory.m_btnSortPopup);
        Press("by quality", () => Shown<GuildUI_StorageFilterPopup>(eUI_TYPE.GuildStorageFilterPopup)?.m_bgType.GetToggle(3));
        Press("so be it", () => Shown<GuildUI_StorageFilterPopup>(eUI_TYPE.GuildStorageFilterPopup)?.m_btnApply);
        // A closed popup is not enough: the order must also be saved, under a key that begins with
        // the character's name. Toggle 3 has to match Grade_Asc, and a character with another name
        // would need another key here.
        Await("it stays so",
            () => !Ui.IsOpenUI(eUI_TYPE.GuildStorageFilterPopup)
                && Preferences.GetInt("Brenna_GuildStorage_Inventory_Sort", 0) == (int)GuildStorage_Inventory.eSortType.Grade_Asc);
        // The id is taken after the sorting and used from here on, because a place in the list can
        // change when the list is filled again. Giving one of three to Bert must leave an entry
        // with this id and a count of 2.
        long second = Page<GuildStorage>(GuildUI.ePAGE.Storage)!.m_inventory.m_reuseGrid.Data[1].Item_db_id;
        Press("the second thing",
            () => Page<GuildStorage>(GuildUI.ePAGE.Storage)!.m_inventory.m_reuseGrid.Rows.FirstOrDefault(row => row.Data.Item_db_id == second));
        Press("one for Bert",
            () => Page<GuildStorage>(GuildUI.ePAGE.Storage)!.m_inventory.m_itemDetail.m_gridReward.Rows
                .FirstOrDefault(row => row.Data.Name == "Bert")?.Node.Get<Button>());
        Press("here you are", () => Page<GuildStorage>(GuildUI.ePAGE.Storage)!.m_inventory.m_itemDetail.m_btnExcuteReward);
        Await("two are left",
            () => Page<GuildStorage>(GuildUI.ePAGE.Storage)!.m_inventory.m_reuseGrid.Data.Any(thing => thing.Item_db_id == second && thing.Item_count == 2));
        Look("store");

        Menu(GuildUI.ePAGE.InfoGuildMission);
        Await("the day's missions", () => Page<GuildMissionUI>(GuildUI.ePAGE.InfoGuildMission)!.m_reuseGrid.Data.Count == 3);

        // Bert leaves by his own message, so Brenna is the only member when she disbands the
        // guild.
        bert.Send(new cq_guild_leave());
        Await("he has gone", () => !Ours().Members.Exists(member => member.Name == "Bert"));
        Menu(GuildUI.ePAGE.InfoMain);
        Press("the rules", () => home.m_btnAdmin);
        Press("the end", () => Shown<CreateGuildUI>(eUI_TYPE.CreateGuild)?.m_btnDisband);
        AnswerYes();
        Await("it is over", () => GuildOf(brenna) is null && Page<GuildSearch>(GuildUI.ePAGE.InfoSearch) is { Node.ActiveInTree: true });
        Look("over");
    }

    [Fact]
    public void Neighbours_take_in_whoever_asks()
    {
        Character brenna = Begin(Grow);
        PressMenu("the guilds", DisplayUIType_e.Guild);
        Press("one that ends just then",
            () => Page<GuildSearch>(GuildUI.ePAGE.InfoSearch)?.m_reuseGrid.Rows.FirstOrDefault(row => row.Data.Name == "Soupspoons")?.Node.Get<Toggle>());
        // The guild ends on the server after its row was selected, so the client then asks for a
        // guild that is gone. First throws if there is no guild of that name.
        Realm.Game!.Do(() => Realm.Game.Get<GuildMembers>().End(Realm.Game.Get<BotGuilds>().All.First(guild => guild.Name == "Soupspoons")));
        Press("look", Closer);
        AwaitText("There is no such guild.");
        Confirm();
        Await("the list again", () => Page<GuildSearch>(GuildUI.ePAGE.InfoSearch) is { Node.ActiveInTree: true });
        Ask();
        // Another guild takes the player in before the answer.
        Guild other = null!;
        Realm.Game.Do(() => Realm.Game.Get<GuildMembers>().Join(other = Realm.Game.Get<GuildRegistry>().Add("Latecomers"), brenna));
        // Joining elsewhere has to withdraw the open question by itself, since the test gives no
        // answer here. The visible donation button marks the page as that of the player's own
        // guild; a foreign one offers the join button.
        Await("no more question", () => Shown<MsgBoxUI>(eUI_TYPE.MsgBox) is null && Page<GuildInfo>(GuildUI.ePAGE.InfoMain)!.m_btnDonation.Node.ActiveInTree);
        Realm.Game.Do(() => Realm.Game.Get<GuildMembers>().End(other));
        Await("the list once more", () => Page<GuildSearch>(GuildUI.ePAGE.InfoSearch) is { Node.ActiveInTree: true });
        // A request for the guild's data that arrives after its end is refused without a message.
        NetworkManager.Instance!.cq_guild_info(other.Id, GuildUI.ePAGE.InfoMain);
        Ask();
        AnswerYes();
        Await("it's ours now", () => GuildOf(brenna)?.Name == "Ferrymice" && Page<GuildInfo>(GuildUI.ePAGE.InfoMain)!.m_btnDonation.Node.ActiveInTree);
        Look("ours");

        // A player who has just left a guild can found one at once. The new guild's page tells when the guild's shared activities open for the player.
        Press("about us", () => House.Node.GetAll<Button>(below: true).Find(button => button.Node.Name == "more" && button.Node.ActiveInTree));
        Press("the way out", () => Shown<GuildUI_InfoPopup>(eUI_TYPE.GuildInfoPopup)?.m_tab.GetToggle(2));
        Press("going",
            () => Shown<GuildUI_InfoPopup>(eUI_TYPE.GuildInfoPopup)?.m_leave.Node.GetAll<Button>(below: true).Find(button => button.Node.Name == "out"));
        AnswerYes();
        Press("founding", () => Page<GuildSearch>(GuildUI.ePAGE.InfoSearch)?.m_btnCreateGuild);
        Write("the name", () => Shown<CreateGuildUI>(eUI_TYPE.CreateGuild)?.m_inputNameCreate!, "Latelamps");
        Press("it's founded", () => Shown<CreateGuildUI>(eUI_TYPE.CreateGuild)?.m_btnCreate);
        // The text is compared only up to the 23, so whatever follows may change while the test
        // waits. The guild's name makes sure that the page belongs to the new guild and not to the
        // one just left.
        Await("when it opens", () => Page<GuildInfo>(GuildUI.ePAGE.InfoMain) is { m_lbGuildName.Text: "Latelamps", m_lbWaitTime.Node.ActiveInTree: true } home
            && home.m_lbWaitTime.Text.Contains("What guilds do together opens for you in 23", StringComparison.Ordinal));
        Look("waits");
        Leave(eUI_TYPE.GuildInfo);

        // Opens the page of Ferrymice from the search list and leaves the join question
        // unanswered, so the caller decides what happens next. The search page has to be showing
        // when this is called.
        void Ask()
        {
            Press("a guild",
                () => Page<GuildSearch>(GuildUI.ePAGE.InfoSearch)?.m_reuseGrid.Rows.FirstOrDefault(row => row.Data.Name == "Ferrymice")?.Node.Get<Toggle>());
            Press("look", Closer);
            Await("their house", () => Page<GuildInfo>(GuildUI.ePAGE.InfoMain) is { m_btnJoin.Node.ActiveInTree: true, m_lbGuildName.Text: "Ferrymice" });
            Look("theirs");
            Press("ask", () => Page<GuildInfo>(GuildUI.ePAGE.InfoMain)!.m_btnJoin);
            Await("the question", () => Shown<MsgBoxUI>(eUI_TYPE.MsgBox) is not null);
        }
    }

    static Button? Closer() => Page<GuildSearch>(GuildUI.ePAGE.InfoSearch)!.m_plate.Node.GetAll<Button>(below: true).Find(button => button.Node.Name == "look");

    static GuildMemberInfo People => Page<GuildMemberUI>(GuildUI.ePAGE.InfoMember)!.m_Member;

    /// <summary>
    /// The result is null in three cases: the window is closed, the page is not in m_menus, or it
    /// is of another type than T. A wrong T therefore looks just like a page that isn't there yet.
    /// </summary>
    static T? Page<T>(GuildUI.ePAGE page) where T : GuildBase => House?.m_menus.GetValueOrDefault(page) as T;

    static long PointsOf(Character character) => Ardo.Realm.Rules.Wallet.AmountOf(character, money_meta.money_type_e.guild_point);

    /// <summary>Guilds open at level 18, and founding one costs gold.</summary>
    static void Grow(Character character)
    {
        character.Level = 18;
        character.Gold = 40_000;
    }

    void Menu(GuildUI.ePAGE page)
    {
        Press($"{page}", () => House.m_listMenuBtns.Find(entry => entry.m_ePage == page)?.Node.Get<Toggle>());
        Await($"{page}", () => House.m_menus[page].Node.ActiveInTree);
    }

    /// <summary>Another player applies to the guild.</summary>
    TestClient Visit(long guild)
    {
        TestClient bert = new(Realm);
        bert.Login("Bert");
        long id = Make(bert, "Bert");
        // The level is raised before Bert applies, because guilds open at level 18. FindCharacter
        // needs the id that Make returned, so the character has to exist first.
        Realm.Game!.Do(() => Realm.Game.Accounts.FindCharacter(id)!.Level = 18);
        bert.Ask<sa_zone_enter>(new cq_zone_enter { Character_db_id = id });
        bert.Ask<sa_zone_loading_complete>(new cq_zone_loading_complete());
        bert.Ask<sa_guild_command_result>(new cq_guild_apply { Guild_db_id = guild });
        return bert;
    }
}
