using Ardo.Badges;
using Ardo.Data;
using Ardo.Guilds;
using Ardo.Net;
using Ardo.People;
using Ardo.Realm.Accounts;
using Ardo.Realm.Guilds;
using Ardo.Realm.Matching;
using Ardo.Realm.Social;
using Ardo.Social;
using Ardo.Tests;
using Ardo.Ui;
using ardo_define;
using ardo_define_guild;
using ardo_msg_area;
using ardo_msg_auth;
using ardo_msg_chatting;
using ardo_msg_matching;
using ardo_msg_social;
using FriendList = Ardo.Realm.Social.FriendList;

namespace Ardo;

/// <summary>Friends, private messages, chat and invitations to bots.</summary>
public sealed class FriendFlowTests : WarriorPlayer
{
    const int TWO_CUPS = 30000850, COTS = 21303104, SACK = 30000652, KEY = 30000050;

    static FriendUI Window => Shown<FriendUI>(eUI_TYPE.FriendMain)!;

    static ChatUI Chatting => Shown<ChatUI>(eUI_TYPE.ChatUI)!;

    [Fact]
    public void Two_players_become_friends_and_whisper()
    {
        Character brenna = Begin();
        using TestClient bert = new(Realm);
        bert.Login("Bert");
        long id = Make(bert, "Bert");
        bert.Ask<sa_zone_enter>(new cq_zone_enter { Character_db_id = id });
        bert.Ask<sa_zone_loading_complete>(new cq_zone_loading_complete());

        // Another player sends an invitation, and the menu shows a badge.
        bert.Ask<sa_add_social>(new cq_add_social { Target_pc_db_id = brenna.Id });
        Await("the lamp", () => BadgeManager.Instance.GetBagdeCount(eBadgeType.MenuFriend, 0) > 0);
        PressMenu("friends", DisplayUIType_e.Friend);
        Press("who asks", () => Window.m_tgMain.GetToggle((int)FriendUI.eFRIEND_TYPE.AckFriend));
        Await("Bert", () => Window.m_FriendInfo.m_plate.Node.ActiveInTree && Says("Bert"));
        Look("asked");
        Press("yes", () => Window.m_FriendInfo.m_plate.m_btnDeed[1]);
        Await("the lamp is out", () => BadgeManager.Instance.GetBagdeCount(eBadgeType.MenuFriend, 0) == 0);
        Press("friends", () => Window.m_tgMain.GetToggle((int)FriendUI.eFRIEND_TYPE.GameFriend));
        AwaitText("1/50");
        Look("friends");

        // Keeps the other client's connection alive: on a slow machine the server would close it.
        bert.Send(new ca_server_time_sync());
        // The button for a private message opens the chat, where the answer appears, too.
        Press("whisper", () => Window.m_FriendInfo.m_plate.m_btnDeed[1]);
        Await("the conversation", () => Ui.IsOpenUI(eUI_TYPE.ChatUI) && !Ui.IsOpenUI(eUI_TYPE.FriendMain) && Says("Bert"));
        // In a private conversation everything goes to the other player, even if the line begins with "/" and another name.
        Write("the line", () => Chatting.m_inputText, "/Ann Is there soup?");
        Press("Enter");
        sn_chatting heard = bert.Expect<sn_chatting>();
        Assert.Equal(("Brenna", "Bert", "Is there soup?", ChattingType_e.Whisper), (heard.Author, heard.Target, heard.Contents, heard.ChattingType));
        bert.Send(new cq_chatting { ChattingType = ChattingType_e.Whisper, Target = "Brenna", Contents = "Always." });
        AwaitText("Always.");
        Assert.Equal("Bert", bert.Expect<sn_chatting>().Author);
        Breathe();
        Press("a picture", () => Chatting.m_btnEmoticon);
        Press("a smile", () => Chatting.m_emojiContainer.m_list.Rows.FirstOrDefault()?.Node.Get<Button>());
        Assert.NotNull(Ardo.Social.Emoticons.Read(bert.Expect<sn_chatting>().Contents));
        Look("whisper");

        // In the other channels a line that begins with "/" and a name goes only to that player.
        Breathe();
        Press("here", () => Chatting.m_Categories.GetToggle((int)ChatUI.eCATEGORY.Normal));
        Write("the line", () => Chatting.m_inputText, "/Nobody He never has soup.");
        Press("Enter");
        AwaitText("Nobody of that name is online.");

        // While the chat window is closed, a badge shows that there is a new private message.
        Leave(eUI_TYPE.ChatUI);
        Assert.False(DataManager.Instance.Access<Data.Chat>().isWhisperNewMessage());
        bert.Send(new cq_chatting { ChattingType = ChattingType_e.Whisper, Target = "Brenna", Contents = "Two spoons." });
        Await("the lamp on the screen", () => Ui.Node.GetAll<WhisperBadge>(below: true).Exists(lamp => lamp.m_objNew.ActiveInTree));
    }

    /// <summary>While the player's connection is lost, Bert declines the player's friend request, and Cora withdraws hers.</summary>
    [Fact]
    public void Friend_requests_that_ended_during_a_lost_connection_are_forgotten()
    {
        Character brenna = Begin();
        using TestClient bert = Visit("Bert", out Character other), cora = Visit("Cora", out _);
        CommunityManager.Instance.SendRequestFriend(other.Id, 0, "Bert");
        cora.Ask<sa_add_social>(new cq_add_social { Target_pc_db_id = brenna.Id });
        Await("the requests", () => !CommunityManager.Instance.IsApplicable(other.Id) && BadgeManager.Instance.GetBadgeIds(eBadgeType.FriendItem).Count == 1);
        Realm.Game!.Do(() => Realm.Game.PlayerOf(brenna)!.Close());
        Assert.True(SpinWait.SpinUntil(() => Realm.Game.Read(() => Realm.Game.PlayerOf(brenna) is null), TimeSpan.FromMinutes(1)));
        foreach (TestClient client in new[] { bert, cora })
            client.Ask<sa_remove_social>(new cq_remove_social { Target_pc_db_id = brenna.Id });
        Await("another chance", () => CommunityManager.Instance.IsApplicable(other.Id), 30);
        Await("no badge", () => BadgeManager.Instance.GetBadgeIds(eBadgeType.FriendItem).Count == 0, 10);
    }

    /// <summary>The options show the player's own friend code. Searching for another player's code finds that player.</summary>
    [Fact]
    public void A_friend_code_finds_its_owner()
    {
        Begin();
        using TestClient bert = Visit("Bert", out Character owner);
        PressMenu("friends", DisplayUIType_e.Friend);
        Press("people", () => Window.m_tgMain.GetToggle((int)FriendUI.eFRIEND_TYPE.RecommendFriend));
        Await("the people", () => Window.m_FriendInfo is { eFriendType: FriendUI.eFRIEND_TYPE.RecommendFriend, m_FriendList.Data.Count: > 1 });
        Write("the code", () => Window.m_FriendInfo.m_inputNickName, $"{owner.Id}");
        Press("the search", () => Window.m_FriendInfo.m_btnSearch);
        Await("Bert alone", () => Window.m_FriendInfo.m_FriendList.Data is [{ Name: "Bert" }]);
    }

    /// <summary>The lists for a private message and for a proposal show each friend's guild emblem. Pressing it opens the guild's window.</summary>
    [Fact]
    public void A_friends_emblem_leads_to_the_guild()
    {
        Character brenna = Begin(character => character.Level = 18);
        using TestClient bert = Visit("Bert", out Character other);
        Realm.Game!.Do(() =>
        {
            Assert.Null(Realm.Game.Get<Friends>().Join(brenna, other));
            Realm.Game.Get<GuildMembers>().Enter(Realm.Game.Get<GuildRegistry>().Add("Latelamps"), other, GuildMemberGrade_e.Master);
        });
        Give(brenna, TWO_CUPS);

        Press("the chat", () => Ui.Node.GetAll<OpensWindow>(below: true)
            .Find(way => way.m_window == eUI_TYPE.ChatUI && way.Node.ActiveInTree)?.Node.Get<Button>());
        Press("private messages", () => Chatting.m_Categories.GetToggle((int)ChatUI.eCATEGORY.Whisper));
        Press("somebody new", () => Chatting.Node.GetAll<Button>(below: true).Find(button => button.Node.Name == "add" && button.Node.ActiveInTree));
        Press("friends", () => Shown<ChatAddWhisperUI>(eUI_TYPE.ChatAddWhisper)?.m_Categories.GetToggle((int)ChatAddWhisperUI.eCATEGORY.Friend));
        VisitGuild("whisper_emblem", () => Shown<ChatAddWhisperUI>(eUI_TYPE.ChatAddWhisper)?.m_grid);
        Leave(eUI_TYPE.ChatAddWhisper);
        Leave(eUI_TYPE.ChatUI);

        PressMenu("friends", DisplayUIType_e.Friend);
        Press("friends", () => Window.m_tgMain.GetToggle((int)FriendUI.eFRIEND_TYPE.GameFriend));
        Press("a proposal", () => Window.m_FriendInfo.m_plate.m_btnDeed[3]);
        VisitGuild("proposal_emblem", () => Shown<ProposeUI>(eUI_TYPE.ProposePopup)?.m_grid);
    }

    void VisitGuild(string picture, Func<RowPool<Person>?> list)
    {
        PersonRow? Friend() => list()?.Rows.OfType<PersonRow>().FirstOrDefault(row => row.Data.Name == "Bert");
        Await("the emblem", () => Friend()?.m_sprGuildImg is { Node.ActiveInTree: true, SpriteName: not "" });
        Await("the emblem can be touched", () => Friend()?.m_btnGuild is { Node.ActiveInTree: true } guild && IsInReach(guild));
        for (int i = 0; i < 60; i++) Step();
        Look(picture);
        Tap(Friend()!.m_sprGuildImg!.Node.Get<UiRect>()!);
        Await("the guild", () => Shown<GuildUI>(eUI_TYPE.GuildInfo)?.m_menus.GetValueOrDefault(GuildUI.ePAGE.InfoMain)
            is Guilds.Pages.GuildInfo { m_objRoot.ActiveInTree: true, m_lbGuildName.Text: "Latelamps" } page && IsInReach(page.m_btnJoin));
        Look(picture + "_guild");
        Leave(eUI_TYPE.GuildInfo);
    }

    /// <summary>Enter opens the input field on the main screen and sends the line, and Escape discards it.</summary>
    [Fact]
    public void What_one_writes_on_the_screen_is_heard()
    {
        Character brenna = Begin();
        using TestClient bert = Visit("Bert", out _);
        InputField field = Ui.Node.GetAll<ChatMainHudUI>(below: true).Single(chat => chat.Node.ActiveInTree).m_inputChat;

        foreach ((string words, string last) in ((string, string)[])[("never mind", "Escape"), ("hello there", "Enter")])
        {
            Await("the keys are free", () => !Input.Writing);
            // Fast typists go on while they still hold Enter.
            Devices.Key("Enter", down: true);
            Step();
            Assert.Equal("", field.Value);
            Type(words);
            Pass(0.5f);
            Devices.Key("Enter", down: false);
            Step();
            Assert.Equal(words, field.Value);
            Press(last);
            Await("the line is closed", () => !field.Active);
        }
        Assert.Equal("hello there", bert.Expect<sn_chatting>().Contents);
        AwaitText("hello there");

        // In the chat window the input field keeps the focus after each line. Lines that come too quickly are sent a little later.
        Press("the chat", () => Ui.Node.GetAll<OpensWindow>(below: true)
            .Find(way => way.m_window == eUI_TYPE.ChatUI && way.Node.ActiveInTree)?.Node.Get<Button>());
        Press("here", () => Chatting.m_Categories.GetToggle((int)ChatUI.eCATEGORY.Normal));
        Press("the line", () => Chatting.m_inputText);
        string[] lines = ["Soup?", "With bread.", "At eight."];
        foreach (string line in lines)
        {
            Await("one writes on", () => Chatting.m_inputText is { Selected: true, Value: "" });
            Type(line);
            Press("Enter");
            Await("the next one waits", () => !Chatting.m_btnSendInput.isEnabled);
        }
        AwaitText(lines[^1]);
        foreach (string line in lines) Assert.Equal(line, bert.Expect<sn_chatting>().Contents);
        Await("one may speak again", () => Chatting.m_btnSendInput.isEnabled);

        // After a change of the player's name, only unsent lines may return to the input field.
        Realm.Game!.Do(() => Realm.Game.Wallet.Earn(brenna, money_meta.money_type_e.diamond, 5000));
        NetworkManager.Instance!.cq_change_name(ChangeNameType.PC, ChangeNameStepType.proc, "Brennagh", 0);
        Await("her new name", () => DataManager.Instance.Player!.UnitName == "Brennagh");
        foreach (string line in (string[])["It is me.", "/Nobody Are you there?"])
        {
            Write("the line", () => Chatting.m_inputText, line);
            Press("Enter");
            AwaitText(line.StartsWith('/') ? "Nobody of that name is online." : line);
        }
        Await("her words", () => Chatting.m_inputText.Value == "/Nobody Are you there?");

        // With an empty input field a single Escape closes the window.
        Press("the line", () => Chatting.m_inputText);
        Press("LeftControl", "A");
        Press("Backspace");
        Press("Escape");
        Await("it closes", () => !Ui.IsOpenUI(eUI_TYPE.ChatUI), atMost: 5);
    }

    /// <summary>
    /// A second chat line still waits to be sent when the connection breaks, or when the player changes the zone. After a reconnect the client sends the line.
    /// In another zone other players would read the line, so there it returns to the input field.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_waits_for_its_moment_is_not_lost_with_the_line(bool breaks)
    {
        Character brenna = Begin();
        using TestClient bert = Visit("Bert", out _);
        InputField Field() => Ui.Node.GetAll<ChatMainHudUI>(below: true).Single(chat => chat.Node.ActiveInTree).m_inputChat;
        foreach (string line in (string[])["Wait for me.", "At the gate."])
        {
            Await("the keys are free", () => !Input.Writing);
            Press("Enter");
            Await("the line", () => Field().Selected);
            Type(line);
            Press("Enter");
        }
        AwaitText("Wait for me.");
        Assert.False(Says("At the gate."));
        MsgBoxUI.Show("", "The mill is shut.");
        if (breaks) Realm.Game!.Do(() => Realm.Game.PlayerOf(brenna)!.Close());
        else NetworkManager.Instance!.cq_local_channel_enter(2);
        Await("she is away", () => !IsPlaying());
        Await("she is back", IsPlaying);
        // A line sent now proves that the client receives messages again.
        AwaitText("The mill is shut.");
        Press("Escape");
        if (breaks) AwaitText("At the gate.");
        for (int i = 0; i < 120; i++) Step();
        Assert.Equal(breaks, Says("At the gate."));

        // The other player must have received exactly the lines that the player's chat shows, and none twice.
        bert.Ask<sa_platform_info>(new cq_platform_info());
        List<string> heard = [];
        while (bert.Has(ardo_msg.Id_e.sn_chatting)) heard.Add(bert.Expect<sn_chatting>().Contents);
        Assert.Equal(breaks ? ["Wait for me.", "At the gate."] : ["Wait for me."], heard);
        // A shop's offer may have opened.
        Leave(eUI_TYPE.StorePackagePopup);
        Await("the keys are free", () => !Input.Writing);
        Press("Enter");
        Await("the line", () => Field().Selected);
        Assert.Equal(breaks ? "" : "At the gate.", Field().Value);
    }

    /// <summary>
    /// Waits in real time, since the server ignores lines that follow each other too quickly, and the client's clock is faster than the server's here.
    /// </summary>
    static void Breathe() => Thread.Sleep(600);

    [Fact]
    public void Whoever_plays_alone_finds_company()
    {
        Character brenna = Begin();
        PressMenu("friends", DisplayUIType_e.Friend);
        Press("meet somebody", () => Window.m_tgMain.GetToggle((int)FriendUI.eFRIEND_TYPE.RecommendFriend));
        Await("people", () => Window.m_FriendInfo.m_FriendList.Data.Count > 5);
        Look("people");
        Person neighbour = Window.m_FriendInfo.m_FriendList.ChosenData!;
        Press("look closer", () => Window.m_FriendInfo.m_plate.Node.GetAll<Button>(below: true).Find(button => button.Node.Name == "look"));
        Await("who it is", () => Ui.IsOpenUI(eUI_TYPE.ShowInforMation) && Says(neighbour.Name));
        Look("neighbour");
        Press("Escape");
        Press("ask", () => Window.m_FriendInfo.m_plate.m_btnDeed[1]);
        AwaitText($"You have asked {neighbour.Name}.");
        Assert.Contains(neighbour.DbId, brenna.Get<FriendList>().Waiting);
        // Bots take a while to answer, so the test accepts the invitation in the bot's place.
        Realm.Game!.Do(() => Realm.Game.Get<Friends>().Join(Realm.Game.Accounts.FindCharacter(neighbour.DbId)!, brenna));
        Press("friends", () => Window.m_tgMain.GetToggle((int)FriendUI.eFRIEND_TYPE.GameFriend));
        AwaitText("1/50");
        Assert.Equal(neighbour.Name, Window.m_FriendInfo.m_FriendList.ChosenData!.Name);

        Press("part ways", () => Window.m_FriendInfo.m_plate.m_btnDeed[0]);
        AnswerYes();
        AwaitText("0/50");
        Assert.DoesNotContain(neighbour.DbId, brenna.Get<FriendList>().Friends);
    }

    /// <summary>The chat lists private conversations, and its calls for company lead into the caller's group.</summary>
    [Fact]
    public void Conversations_are_listed_and_a_call_is_answered()
    {
        Character brenna = Begin(Grow);
        using TestClient bert = Visit("Bert", out Character caller), cara = Visit("Cara", out _);
        Realm.Game!.Do(() => Grow(caller));
        foreach (TestClient other in (TestClient[])[bert, cara])
            other.Send(new cq_chatting { ChattingType = ChattingType_e.Whisper, Target = "Brenna", Contents = "Soup?" });
        AwaitText("From Cara: Soup?");
        Press("the chat", () => Ui.Node.GetAll<OpensWindow>(below: true)
            .Find(way => way.m_window == eUI_TYPE.ChatUI && way.Node.ActiveInTree)?.Node.Get<Button>());
        Press("private messages", () => Chatting.m_Categories.GetToggle((int)ChatUI.eCATEGORY.Whisper));
        ChatWhisperListSlot? Talk(string name) => Chatting.m_chatWhisperList.m_Grid.Rows.OfType<ChatWhisperListSlot>()
            .FirstOrDefault(row => row.Node.ActiveInTree && row.m_lbName.Text == name);
        Press("Bert", () => Talk("Bert")?.Node.Get<Button>());
        Await("his words", () => Chatting is { m_objPartner.ActiveInTree: true, m_lbPartner.Text: "Bert" } && Says("Soup?"));
        Press("the others", () => Chatting.m_objPartner.GetBelow<Button>());
        Press("forget Cara", () => Talk("Cara")?.Node.GetAll<Button>(below: true).Find(button => button.Node.Name == "forget"));
        Await("only Bert", () => Talk("Cara") is null && Talk("Bert") is { m_objNew.Active: false });

        bert.Ask<sa_matching_register>(new cq_matching_register { Zone_meta_id = COTS, Usercount = 1 });
        bert.Send(new cq_chatting { ChattingType = ChattingType_e.Recruit, Dungeon_meta_id = COTS, User_count = 1 });
        Press("calls", () => Chatting.m_Categories.GetToggle((int)ChatUI.eCATEGORY.Recruit));
        Press("come along", () => Chatting.m_chatNormalList.m_listSlot.Find(slot => slot.m_btnJoin.Node.ActiveInTree)?.m_btnJoin);
        Await("she waits with him", () => Ui.IsOpenUI(eUI_TYPE.DungeonMatching) && !Ui.IsOpenUI(eUI_TYPE.ChatUI));
        Realm.Game.Do(() => Assert.True(Realm.Game.Get<Matchmaking>().IsWaiting(brenna)));
    }

    /// <summary>Gives a character the level and the things that the dungeon "The cots" needs.</summary>
    void Grow(Character character)
    {
        (character.Level, character.Exp) = (24, 850_000);
        character.DoneQuests.AddRange(
            Realm.Game!.Data.Rows<quest_meta.quest_data>().Keys.Where(quest => quest is >= 1000 and <= 1030).Except(character.DoneQuests));
        Realm.Game.Inventory.Give(character, SACK, 1);
        Realm.Game.Inventory.Give(character, KEY, 1);
    }
}
