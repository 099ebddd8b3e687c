/*
 * Plays a guild master and, in the last test, a deputy: the client's UI is pressed step by step
 * while other players act through TestClient messages, and results are read from pages, wallets
 * and the server's registries. Found skips the founding form and gives a guild a known level and
 * gold on the server, which lets the tests check exact sums. Entry and Menu open pages, Page looks
 * them up, and small local functions find rows and popups anew at each call. Each wait has to pass
 * before the next step can rely on the new state.
 */
using Ardo.Badges;
using Ardo.Combat;
using Ardo.Commerce;
using Ardo.Dialogue;
using Ardo.Guilds;
using Ardo.Guilds.Pages;
using Ardo.Items;
using Ardo.Net;
using Ardo.People;
using Ardo.Rankings;
using Ardo.Realm.Accounts;
using Ardo.Realm.Guilds;
using Ardo.Realm.Rules;
using Ardo.Realm.World;
using Ardo.Social;
using Ardo.Tests;
using Ardo.Ui;
using Ardo.World;
using ardo_define;
using ardo_define_guild;
using ardo_msg_guild;
using money_meta;
using AllianceInfo = Ardo.Guilds.Pages.AllianceInfo;
using GuildInfo = Ardo.Guilds.Pages.GuildInfo;
using GuildMemberInfo = Ardo.Guilds.Pages.GuildMemberInfo;
using GuildStorage = Ardo.Guilds.Pages.GuildStorage;

namespace Ardo;

/// <summary>The master of a guild manages its members, skills, quests and alliance.</summary>
public sealed class GuildMasterFlowTests : WarriorPlayer
{
    /// <summary>
    /// HALE is the Meta_id of the creature that offers the guild's quests, HUNTS and MISSION are
    /// those of two quest rows, and FOE is the target named in the reported hunt. They have to
    /// match the game's data.
    /// </summary>
    const int HALE = 20109, HUNTS = 701, MISSION = 711, FOE = 30101;

    static GuildUI House => Shown<GuildUI>(eUI_TYPE.GuildInfo)!;

    static GuildInfo Home => Page<GuildInfo>(GuildUI.ePAGE.InfoMain)!;

    [Fact]
    public void A_master_invites_and_expels_members_and_pays_for_more()
    {
        Character brenna = Begin(character => (character.Level, character.Gold) = (24, 40_000));
        Found(brenna, "Latelamps");
        using TestClient bert = Visit("Bert", out _);
        int unit = 0;
        // Zero means that the client has no unit named Bert yet, and the wait goes on until he
        // appears. The assignment inside the condition keeps his id for the tap that follows.
        Await("Bert", () => (unit = UnitManager.Instance!.Units.FirstOrDefault(unit => unit.p_UnitData.UnitName == "Bert")?.p_UnitData.InstantID ?? 0) != 0);
        PlayerTap.SetNextPopup(unit);
        Press("the invitation", () => Shown<UserChoiceMenuUI>(eUI_TYPE.UserChoiceMenu)?.m_btnGuild);
        // Expect runs while the answer is being built, so the invitation is taken in before
        // anything is sent, and its guild id goes back unchanged.
        bert.Send(new ca_guild_join_invite { Yesno = true, Guild_db_id = bert.Expect<sq_guild_join_invite>().Guild_db_id });
        AwaitText("Bert comes along!");

        PressMenu("the guild", DisplayUIType_e.Guild);
        Menu(GuildUI.ePAGE.InfoMember);
        GuildMemberInfo members = Page<GuildMemberUI>(GuildUI.ePAGE.InfoMember)!.m_Member;
        Press("Bert", () => members.m_reuseGrid.Rows.FirstOrDefault(row => row.Data.Name == "Bert")?.Node.Get<Toggle>());
        Press("expel", () => members.m_plate.m_btnDeport);
        AnswerYes();
        // The three conditions cover the server, the client's list and the selection, which must
        // move from the expelled Bert to Brenna, the one member left.
        Await("Bert is gone", () => GuildOf(brenna).Members.Count == 1 && members.m_reuseGrid.Data.Count == 1 && members.m_plate.m_lbName.Text == "Brenna");

        Menu(GuildUI.ePAGE.InfoMain);
        Press("the settings", () => Home.m_btnAdmin);
        CreateGuildUI Form() => Shown<CreateGuildUI>(eUI_TYPE.CreateGuild)!;
        Press("the emblems", () => Form().m_btnMarkChange);
        // ElementAtOrDefault gives null while fewer than five emblems are listed. Index 4 is the
        // fifth row and has to reach the server as Emblem 4.
        Press("an emblem", () => Form().m_GuildMark.Rows.ElementAtOrDefault(4)?.Node.Get<Toggle>());
        Press("this one", () => Form().m_btnComplete);
        Write("the introduction", () => Form().m_inputGuide, "Soup for all.");
        Press("apply", () => Form().m_btnApply);
        Await("the new settings", () => !Ui.IsOpenUI(eUI_TYPE.CreateGuild) && GuildOf(brenna) is { Emblem: 4, Introduction: "Soup for all." });

        // The daily limit of donations is reached, and the player pays for a new one.
        Realm.Game!.Do(() => Realm.Game.Wallet.Earn(brenna, money_type_e.diamond, 100));
        for (int round = 0; round < 2; round++)
        {
            Press("donations", () => Home.m_btnDonation);
            if (round > 0)
            {
                Press("more donations", () => Donation?.m_btnReset);
                Press("their price", () => Shown<MsgBoxUI>(eUI_TYPE.MsgBox)?.m_msgBoxItem.m_TwoButtonMoney!.btnInfo1.btnObject);
            }
            Press("as many as possible", () => Donation?.m_count.m_btnMax);
            Press("donate", () => Donation?.m_btnDonation);
            Press("thanks", () => Donation?.m_uiReward.Node.GetAll<Button>(below: true).Find(button => button.Node.Name == "ok"));
            Await("the donation is over", () => !Ui.IsOpenUI(eUI_TYPE.GuildDonation));
        }
        // Found gave the guild 50,000 gold and Begin gave Brenna 40,000. The two rounds move 7,000
        // from her to the guild, which makes 57,000 and 33,000, and the new limit in between uses
        // up the 100 diamonds.
        Assert.Equal((57_000, 33_000, 0), (GuildOf(brenna).Gold, brenna.Gold, Wallet.AmountOf(brenna, money_type_e.diamond)));

        Menu(GuildUI.ePAGE.InfoSkill);
        GuildSkillItem? Skill() => Page<GuildSkillUI>(GuildUI.ePAGE.InfoSkill)!.m_reuseGrid.Rows.Cast<GuildSkillItem>().FirstOrDefault();
        Press("a higher level", () => Skill()?.m_btnSkillGrowPossible);
        // The guild pays for the level: 57,000 less 8,000 leaves 49,000.
        Await("level 2", () => Skill()!.m_lbGuildSkillLevel!.Text == "Level 2" && GuildOf(brenna).Gold == 49_000);

        // The rankings link to the guilds of their characters.
        Leave(eUI_TYPE.GuildInfo);
        PressMenu("the rankings", DisplayUIType_e.Ranking);
        // The player's own guild is left out, since the page awaited below must offer a join
        // button. Rows with a hidden guild button are passed over too.
        RankingItem? Ranked() => Shown<RankingUI>(eUI_TYPE.RankingMain)?.m_RankInfo.m_scrollTarget.Rows.OfType<RankingItem>()
            .FirstOrDefault(row => row.m_btnGuild.ActiveInTree && row.Data.Guild_name != "Latelamps");
        Press("a guild", () => Ranked()?.m_btnGuild.Get<Button>());
        Await("its page",
            () => Home is { m_objRoot.ActiveInTree: true, m_btnJoin.Node.ActiveInTree: true } && Home.m_lbGuildName.Text == Ranked()!.Data.Guild_name);
    }

    [Fact]
    public void A_master_pays_for_a_new_name_with_a_sign_from_the_shelf()
    {
        Character brenna = Begin(character => character.Level = 24);
        Found(brenna, "Latelamps");
        Realm.Game!.Do(() => Realm.Game.Wallet.Earn(brenna, money_type_e.guild_point, 200));
        PressMenu("the guild", DisplayUIType_e.Guild);
        Menu(GuildUI.ePAGE.InfoStore);
        Await("the shelf", () => Page<StoreGuildUI>(GuildUI.ePAGE.InfoStore)!.m_shelf.Node.GetAll<StoreItemInfo>(below: true).Count > 5);
        Look("shelf");
        Press("the sign", () => Page<StoreGuildUI>(GuildUI.ePAGE.InfoStore)!.m_shelf.Node.GetAll<StoreItemInfo>(below: true)
            .Find(cell => cell.m_lbName.Text == "Blank sign")?.m_btnPurchase);
        Press("yes", () => Shown<StoreMsgBoxUI>(eUI_TYPE.StoreMsgBox)?.m_btnConfirm);
        // The sign costs 150 of the 200 guild points earned above, which leaves 50.
        Await("it is paid", () => Wallet.AmountOf(brenna, money_type_e.guild_point) == 50);
        Menu(GuildUI.ePAGE.InfoMain);
        Press("another name", () => Home.m_btnChangeGuildName);
        ChangeNamePopupUI? Box() => Shown<ChangeNamePopupUI>(eUI_TYPE.NameChangePopup);
        Write("the name", () => Box()!.m_input, "Late Owls");
        Press("is it free", () => Box()?.m_btnCheck);
        Press("take it", () => Box()?.m_btnChange);
        Await("the new name", () => Home.m_lbGuildName.Text == "Late Owls");
        Look("renamed");
        // The wait above saw only the client's label, so the name is checked on the server here.
        // The diamonds must stand at 0: the test gives her none, and the change has to work
        // without them.
        Assert.Equal(("Late Owls", 0), (GuildOf(brenna).Name, Wallet.AmountOf(brenna, money_type_e.diamond)));
    }

    [Fact]
    public void Guild_quests_are_accepted_completed_and_rewarded()
    {
        Character brenna = Begin(character => character.Level = 24);
        Found(brenna, "Latelamps");
        Realm.Game!.Do(() =>
        {
            Avatar avatar = Realm.Game.PlayerOf(brenna)!.Avatar!;
            Position hale = avatar.Zone.Creatures.First(creature => creature.Row.Meta_id == HALE).Position;
            // Brenna is put two units beside Hale, at the place the server's zone holds for the
            // creature, so she doesn't have to walk there.
            avatar.Warp(new(hale.X + 2, hale.Y, hale.Z));
        });
        Await("Hale", () => UnitManager.Instance!.GetUnitByUnitMetaID(HALE) is { p_UnitParts: not null } && !Ui.IsOpenUI(eUI_TYPE.FadeScreen));
        // The request takes the InstantID of this one unit, not the Meta_id by which it is found.
        // The wait above makes sure that the unit is there, since the lookup would otherwise give
        // null.
        NetworkManager.Instance!.cq_talk_npc(UnitManager.Instance!.GetUnitByUnitMetaID(HALE)!.p_UnitData.InstantID);
        Press("the guild's quests", () => Shown<NpcQuestDialogUI>(eUI_TYPE.NpcQuestDialog)?.Node.GetAll<TalkAnswerRow>(below: true)
            .Find(row => row.Data.Text == "What can the guild do?")?.Node.Get<Button>());
        GuildQuestItem? Offer() => Shown<GuildMasterQuestUI>(eUI_TYPE.GuildMasterQuest)?.m_reuseGrid.Rows.Cast<GuildQuestItem>()
            .FirstOrDefault(row => row.Data.Row.Meta_id == HUNTS);
        Press("accept", () => Offer()?.m_btnAccept);
        Await("the quest has begun", () => Offer() is { m_btnAccept.Node.ActiveInTree: false, Data.State: QuestStates_e.Progress });
        Leave(eUI_TYPE.GuildMasterQuest);

        PressMenu("the guild", DisplayUIType_e.Guild);
        // One report of 200 replaces the fights. No other deed is reported, so it has to serve
        // both the quest and the mission in the loop below.
        Realm.Game.Do(() => Realm.Game.ReportDeed(Realm.Game.PlayerOf(brenna)!.Avatar!, QuestCategory_e.Hunt, FOE, 200));
        foreach ((GuildUI.ePAGE page, int quest, eBadgeType badge) in
            new[] { (GuildUI.ePAGE.InfoGuildQuest, HUNTS, eBadgeType.GuildQuestItem), (GuildUI.ePAGE.InfoGuildMission, MISSION, eBadgeType.GuildMissionItem) })
        {
            Menu(page);
            // The mission page is read as GuildQuestUI as well. If its type did not derive from
            // that, Page would return null and this access would throw.
            GuildQuestItem? Row() => Page<GuildQuestUI>(page)!.m_reuseGrid.Rows.Cast<GuildQuestItem>().FirstOrDefault(row => row.Data.Row.Meta_id == quest);
            Press("the reward", () => Row()?.m_btnReward);
            Await("what it is", () => Ui.IsOpenUI(eUI_TYPE.GuildRewardPopup));
            Leave(eUI_TYPE.GuildRewardPopup);
            // Once the reward is taken, the quest stands at StepIndex 1 with nothing to collect,
            // so the button is hidden and the badge of this kind falls to 0. The ten points
            // checked after the loop are what both rounds bring together.
            Await("the next step",
                () => Row() is { Data.StepIndex: 1, m_btnReward.Node.ActiveInTree: false } && BadgeManager.Instance.GetBagdeCount(badge, 0) == 0);
        }
        Assert.Equal(10, Wallet.AmountOf(brenna, money_type_e.guild_point));
    }

    [Fact]
    public void An_alliance_is_founded_filled_used_and_handed_over()
    {
        Character brenna = Begin(character => character.Level = 24);
        Found(brenna, "Latelamps");
        using TestClient bert = Visit("Bert", out Character master), carla = Visit("Carla", out Character other);
        Found(master, "Berts");
        Found(other, "Carlas");
        PressMenu("the guild", DisplayUIType_e.Guild);
        // Entry is used instead of Menu, because without an alliance this entry leads to the
        // search page, and Menu would wait for AllianceMain to become active.
        Press("alliances", () => Entry(GuildUI.ePAGE.AllianceMain));
        Press("a new one", () => Page<AllianceSearch>(GuildUI.ePAGE.AllianceSearch)?.m_btnCreateGuild);
        Write("its name", () => Shown<CreateAllianceUI>(eUI_TYPE.CreateAlliance)?.m_inputNameCreate!, "Latefolk");
        Press("found it", () => Shown<CreateAllianceUI>(eUI_TYPE.CreateAlliance)?.m_btnCreate);
        AllianceInfo Own() => Page<AllianceInfo>(GuildUI.ePAGE.AllianceMain)!;
        // The guild pays for the founding: 50,000 less 30,000 leaves 20,000.
        Await("its page", () => Own() is { m_objRoot.ActiveInTree: true, m_lbName.Text: "Latefolk" } && GuildOf(brenna).Gold == 20_000);

        foreach (TestClient client in new[] { bert, carla }) client.Ask<sa_alliance_apply>(new cq_alliance_apply { Alliance_name = "Latefolk" });
        Press("its guilds", () => Own().m_btnMember);
        AllianceMemberUI page = Page<AllianceMemberUI>(GuildUI.ePAGE.AllianceMember)!;
        Press("the applicants", () => page.m_tab.GetToggle(1));
        foreach (string guild in new[] { "Berts", "Carlas" })
        {
            Press(guild, () => page.m_Accept.m_reuseGrid.Rows.OfType<PersonRow>().FirstOrDefault(row => row.Data.Name == guild)?.m_btnDeed[0]);
            // The accepted guild has to vanish from the list before the next round searches it.
            // All also holds for an empty list, which is what remains after the second guild.
            Await($"{guild} is accepted", () => page.m_Accept.m_reuseGrid.Data.All(applicant => applicant.Name != guild));
        }
        Press("the guilds", () => page.m_tab.GetToggle(0));
        Choose("Carlas");
        Press("expel", () => page.m_Member.m_plate.m_btnDeport);
        AnswerYes();
        // Latelamps, Berts and Carlas make three, so the expulsion leaves two. An Alliance of 0
        // marks a guild that is in none.
        Await("two guilds", () => page.m_Member.m_reuseGrid.Data.Count == 2 && GuildOf(other).Alliance == 0);

        // The selected menu entry returns from its subpages.
        Press("the alliance", () => Entry(GuildUI.ePAGE.AllianceMain));
        Await("the alliance again", () => Own() is { Node.ActiveInTree: true, m_lbGuildCount.Text: "Guilds: 2/10" });

        // The items go to the alliance and not to the guild, so they are looked for under the
        // store's alliance tab, whose index is the enum's value. One of the four is given to
        // Berts, which leaves three.
        Realm.Game!.Do(() => Realm.Game.Get<Realm.Guilds.GuildStorage>().Put(Realm.Game.Get<AllianceRegistry>().Of(GuildOf(brenna))!, 30000702, 4));
        Menu(GuildUI.ePAGE.Storage);
        GuildStorage store = Page<GuildStorage>(GuildUI.ePAGE.Storage)!;
        Press("the alliance's things", () => store.m_tab.GetToggle((int)GuildStorage.eMenu.Alliance));
        Press("Berts", () => store.m_inventory.m_itemDetail.m_gridReward.Rows.FirstOrDefault(row => row.Data.Name == "Berts")?.Node.Get<Button>());
        Press("give", () => store.m_inventory.m_itemDetail.m_btnExcuteReward);
        Await("three are left", () => store.m_inventory.m_reuseGrid.Data is [{ Item_count: 3 }]);

        Press("the alliance", () => Entry(GuildUI.ePAGE.AllianceMain));
        Press("its guilds", () => Own().m_btnMember);
        Choose("Berts");
        // Index 0 of the grade buttons hands over the leadership. Brenna's guild then loses its
        // rights, so the wait below looks for hidden tabs and for grade buttons that are all
        // inactive.
        Press("make them the leaders", () => page.m_Member.m_plate.m_btnGradeList[0]);
        AnswerYes();
        Await("the others lead",
            () => page is { m_tab.Node.ActiveInTree: false } && page.m_Member.m_plate.m_btnGradeList.TrueForAll(button => !button.Node.ActiveInTree));
        Press("the alliance", () => Entry(GuildUI.ePAGE.AllianceMain));
        Press("about us", () => Own().m_btnLeave);
        Press("leave", () => Shown<AllianceInfo_PopupUI>(eUI_TYPE.AllianceInfoPopup)?.m_btnLeave);
        AnswerYes();
        Await("alone again", () => Page<AllianceSearch>(GuildUI.ePAGE.AllianceSearch) is { Node.ActiveInTree: true } && GuildOf(brenna).Alliance == 0);

        void Choose(string guild) =>
            Press(guild, () => page.m_Member.m_reuseGrid.Rows.FirstOrDefault(row => row.Data.Name == guild)?.Node.Get<Toggle>());
    }

    [Fact]
    public void Open_guild_windows_follow_what_others_decide()
    {
        Character brenna = Begin(character => character.Level = 24);
        using TestClient bert = Visit("Bert", out Character master), carla = Visit("Carla", out Character leader), dora = Visit("Dora", out _);
        Found(master, "Berts");
        Found(leader, "Carlas");
        // This state is made on the server rather than through the windows. Join has to precede
        // Find, which looks among the guild's members, and Carlas enters as Master so that Carla
        // can remove Berts later.
        Realm.Game!.Do(() =>
        {
            Guild guild = Realm.Game.Get<GuildRegistry>().Of(master)!;
            Realm.Game.Get<GuildMembers>().Join(guild, brenna);
            guild.Find(brenna.Id)!.Grade = GuildMemberGrade_e.SemiMaster;
            Alliance alliance = Realm.Game.Get<AllianceRegistry>().Add("Latefolk");
            Realm.Game.Get<AllianceManagement>().Enter(alliance, Realm.Game.Get<GuildRegistry>().Of(leader)!, GuildGrade_e.Master);
            Realm.Game.Get<AllianceManagement>().Enter(alliance, guild, GuildGrade_e.Normal);
        });
        // The server has the alliance already, but the pages follow what the client's GuildManager
        // knows, so its state is awaited before the window is opened.
        Await("the alliance", () => GuildManager.Instance.GetAllianceAccessState() == GuildManager.AllianceAccessState.EXIST);

        // The alliance removes the guild while its page and a popup are open.
        PressMenu("the guild", DisplayUIType_e.Guild);
        Menu(GuildUI.ePAGE.AllianceMain);
        Press("about us", () => Page<AllianceInfo>(GuildUI.ePAGE.AllianceMain)!.m_btnLeave);
        Await("the popup", () => Ui.IsOpenUI(eUI_TYPE.AllianceInfoPopup));
        carla.Ask<sa_alliance_remove>(new cq_alliance_remove { Remove_guild_db_id = GuildOf(master).Id });
        Await("other alliances", () => !Ui.IsOpenUI(eUI_TYPE.AllianceInfoPopup) && Page<AllianceSearch>(GuildUI.ePAGE.AllianceSearch)!.Node.ActiveInTree);

        // After a look at an applicant, the list of applicants is still open.
        dora.Ask<sa_guild_command_result>(new cq_guild_apply { Guild_db_id = GuildOf(master).Id });
        Menu(GuildUI.ePAGE.InfoMember);
        GuildMemberUI members = Page<GuildMemberUI>(GuildUI.ePAGE.InfoMember)!;
        Press("the applicants", () => members.m_tab.GetToggle(1));
        // The first round closes Dora's page, and the second press then proves that the applicants
        // are still listed. The second round leaves her page open, because the next step needs a
        // window above the guild window.
        for (int round = 0; round < 2; round++)
        {
            Press("a closer look",
                () => members.m_Accept.m_reuseGrid.Rows.OfType<PersonRow>().FirstOrDefault(row => row.Data.Name == "Dora")?.m_btnDeed[2]);
            Await("Dora's page", () => Ui.IsUppermost(eUI_TYPE.ShowInforMation) && Title() == "Character");
            if (round == 0) Leave(eUI_TYPE.ShowInforMation);
        }

        // The guild expels the player, whose guild window is below another one. The title belongs to the window above.
        bert.Ask<sa_guild_command_result>(new cq_guild_remove_member { Remove_player_db_id = brenna.Id });
        // The search page becomes active while another window still covers it. The title must not
        // change with it, so it is checked now and once more after the upper window has closed,
        // when it has to read "Guild".
        Await("no guild", () => GuildManager.Instance.GuildInfo is null && Page<GuildSearch>(GuildUI.ePAGE.InfoSearch)!.Node.ActiveInTree);
        Assert.Equal("Character", Title());
        Leave(eUI_TYPE.ShowInforMation);
        Await("other guilds", () => Page<GuildSearch>(GuildUI.ePAGE.InfoSearch) is { IsShown: true, m_reuseGrid.Data.Count: > 0 } && Title() == "Guild");

        static string Title() => Shown<MenuCommonFormUI>(eUI_TYPE.MenuCommonForm)!.m_lbTitle.Text;
    }

    static GuildDonation? Donation => Shown<GuildDonation>(eUI_TYPE.GuildDonation);

    /// <summary>
    /// Null stands for a closed window, a page that is not in m_menus or one of another type than
    /// T, so a condition can ask for a page before it is there.
    /// </summary>
    static T? Page<T>(GuildUI.ePAGE page) where T : GuildBase => House?.m_menus.GetValueOrDefault(page) as T;

    static Toggle? Entry(GuildUI.ePAGE page) => House.m_listMenuBtns.Find(entry => entry.m_ePage == page)?.Node.Get<Toggle>();

    void Menu(GuildUI.ePAGE page)
    {
        Press($"{page}", () => Entry(page));
        Await($"{page}", () => House.m_menus[page].Node.ActiveInTree);
    }

    /// <summary>Returns the character's guild. It is read on the server's thread, since that thread changes guilds.</summary>
    Guild GuildOf(Character who) => Realm.Game!.Read(() => Realm.Game.Get<GuildRegistry>().Of(who))!;

    /// <summary>Creates a guild of level 6 with the character as its master.</summary>
    void Found(Character master, string name)
    {
        Realm.Game!.Do(() =>
        {
            master.Level = 24;
            Guild guild = Realm.Game.Get<GuildRegistry>().Add(name);
            (guild.Level, guild.Gold) = (6, 50_000);
            // Join makes the character a member. Before that, Find would have nothing to return
            // and the grade could not be set.
            Realm.Game.Get<GuildMembers>().Join(guild, master);
            guild.Find(master.Id)!.Grade = GuildMemberGrade_e.Master;
        });
        // GuildManager belongs to Brenna's client, so only her guild can be awaited there. For
        // another master, such as Bert, the name test is true and the wait is met at once.
        Await("the guild", () => master.Name != "Brenna" || GuildManager.Instance.GuildInfo?.Level == 6);
    }
}
