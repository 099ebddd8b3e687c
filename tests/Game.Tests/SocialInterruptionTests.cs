/*
 * Sets what the player is doing in a window against changes that others cause at the same moment.
 * The player's side runs through the client's windows, while each TestClient sends bare requests
 * for another character, and some changes are made directly on the server inside Realm.Game.Do.
 * Begin comes first, then Visit or SpeakToParty brings in the others. Since server and client run
 * apart, nearly every change is followed by an Await on what the client shows before the next step
 * relies on it.
 */
using Ardo.Data;
using Ardo.Guilds;
using Ardo.People;
using Ardo.Quests;
using Ardo.Realm.Accounts;
using Ardo.Realm.Guilds;
using Ardo.Realm.Social;
using Ardo.Social;
using Ardo.Tests;
using Ardo.Ui;
using Ardo.World;
using ardo_define;
using ardo_define_guild;
using ardo_msg_area;
using ardo_msg_chatting;
using ardo_msg_guild;
using ardo_msg_party;
using Guild = Ardo.Realm.Guilds.Guild;
using Party = Ardo.Data.Party;

namespace Ardo;

/// <summary>Changes by other players that arrive while the player types or decides something.</summary>
public sealed class SocialInterruptionTests : WarriorPlayer
{
    /// <summary>
    /// Holds only while the chat is open; code that has to wait for the window uses Shown with a
    /// null check instead.
    /// </summary>
    static ChatUI Chatting => Shown<ChatUI>(eUI_TYPE.ChatUI)!;

    static GuildUI House => Shown<GuildUI>(eUI_TYPE.GuildInfo)!;

    [Fact]
    public void Words_reach_only_those_for_whom_they_are()
    {
        Character brenna = Begin();
        using TestClient bert = SpeakToParty(brenna);
        AwaitText("Your party hears you.");
        Write("the line", () => Chatting.m_inputText, "The key is under the mat.");

        // The leader disbands the party before the line is sent.
        bert.Ask<sa_party_command_result>(new cq_party_disband());
        AwaitText("You are in no party.");
        bert.Forget();
        Press("Enter");
        Press("say it", () => Chatting.m_btnSendInput);
        // Neither the key nor the button may send or clear the line, because the party it was
        // meant for is gone.
        Assert.Equal("The key is under the mat.", Chatting.m_inputText.Value);
        Look("unsaid");
        Press("here", () => Tab(ChatUI.eCATEGORY.Normal));
        // The empty field shows that this tab has its own line and didn't take over the one for
        // the party.
        Await("a line of its own", () => Chatting.m_inputText is { Value: "", Node.ActiveInTree: true });
        Press("Enter");
        Write("the line", () => Chatting.m_inputText, "Is there soup?");
        Press("Enter");
        // Bert must hear this line and not the one about the key, which was never sent.
        Assert.Equal("Is there soup?", bert.Expect<sn_chatting>().Contents);

        // An unsent line belongs to its recipient and must not appear in another conversation. A line that couldn't be delivered returns to the input field.
        ChatUI.Whisper("Bert", 0, 1, "");
        Await("Bert", () => Says("Bert"));
        Write("the line", () => Chatting.m_inputText, "You snore.");
        // Leaves Bert's line unsent and turns to a name that nobody bears. The field must be empty
        // here, and "You snore." must come back with Bert's conversation below.
        ChatUI.Whisper("Nobody", 0, 1, "");
        Await("nobody", () => Chatting.m_inputText.Value == "");
        Write("the line", () => Chatting.m_inputText, "So do you.");
        Press("Enter");
        AwaitText("Nobody of that name is online.");
        // The refusal comes from the server after the line was sent, so the text's return to the
        // field has to be awaited.
        Await("it isn't lost", () => Chatting.m_inputText.Value == "So do you.");
        ChatUI.Whisper("Bert", 0, 1, "");
        Await("his own words", () => Chatting.m_inputText.Value == "You snore.");

        // After a short loss of the connection the unsent line is still there.
        Press("near", () => Tab(ChatUI.eCATEGORY.Normal));
        Await("a line of its own", () => Chatting.m_inputText is { Value: "", Node.ActiveInTree: true });
        Write("the line", () => Chatting.m_inputText, "Where was");
        Realm.Game!.Do(() => Realm.Game.PlayerOf(brenna)!.Close());
        // The break must be seen first. The next condition also holds before the client notices
        // the loss, so without this step it could pass without any reconnect.
        Await("the break", () => Net.NetworkManager.Instance!.p_ReConnect > 0);
        Await("she goes on writing", () => IsPlaying() && Shown<ChatUI>(eUI_TYPE.ChatUI) is { m_inputText.Value: "Where was" });
    }

    /// <summary>
    /// The input field begins with the name of the last player who sent a private message. A line that has been started must keep its recipient, even if
    /// another player writes in between.
    /// </summary>
    [Fact]
    public void Half_a_line_is_for_the_same_friend_when_another_one_has_whispered()
    {
        Begin();
        using TestClient bert = Visit("Bert", out _), cara = Visit("Cara", out _);
        // Single throws unless exactly one of these chat views is active, so the test can't type
        // into a hidden one.
        InputField field = Ui.Node.GetAll<ChatMainHudUI>(below: true).Single(chat => chat.Node.ActiveInTree).m_inputChat;
        bert.Send(new cq_chatting { ChattingType = ChattingType_e.Whisper, Target = "Brenna", Contents = "Are you there?" });
        AwaitText("Are you there?");
        // Bert whispered last, but the line is addressed to Cara by name. "Bert is" already
        // belongs to the message.
        GoOn("/Cara Bert is ");
        // A tap beside the field leaves it with the line half written. Both conditions must hold
        // before the next whisper, so that it arrives while nobody is typing.
        Tap(new Vector2(ScreenSize.X * 0.5f, ScreenSize.Y * 0.7f));
        Await("the line is left", () => !field.Active && !Input.Writing);
        cara.Send(new cq_chatting { ChattingType = ChattingType_e.Whisper, Target = "Brenna", Contents = "What about him?" });
        AwaitText("What about him?");
        cara.Expect<sn_chatting>(); // the copy of the player's own message
        GoOn("a bore");
        Press("Enter");
        // The two halves, "Bert is " and "a bore", arrive as one message without the address.
        // Cara's whisper in between has neither replaced the begun line nor put her name into it a
        // second time.
        Assert.Equal("Bert is a bore", cara.Expect<sn_chatting>().Contents);

        void GoOn(string words)
        {
            Press("Enter");
            // The words are typed as keys, so the field must have been selected before they come.
            Await("the line", () => field.Selected);
            Type(words);
        }
    }

    /// <summary>
    /// After a reconnect the chat must still be on the same channel or conversation. Otherwise the next line would be sent to the wrong players.
    /// </summary>
    [Fact]
    public void Whoever_comes_back_goes_on_with_those_to_whom_he_spoke()
    {
        Character brenna = Begin();
        using TestClient bert = SpeakToParty(brenna);
        // Each round writes a line, breaks the connection and sends the line afterwards without
        // choosing the tab or the friend again.
        foreach ((string words, ChattingType_e type) in
            ((string, ChattingType_e)[])[("The key is under the mat.", ChattingType_e.Party), ("You snore.", ChattingType_e.Whisper)])
        {
            if (type == ChattingType_e.Whisper) ChatUI.Whisper("Bert", 0, 1, "");
            Await("a line of its own", () => Chatting.m_inputText is { Value: "", Node.ActiveInTree: true });
            Write("the line", () => Chatting.m_inputText, words);
            Realm.Game!.Do(() => Realm.Game.PlayerOf(brenna)!.Close());
            Await("the break", () => Net.NetworkManager.Instance!.p_ReConnect > 0);
            // The counter is 0 before the break as well as after the return, so it has to be seen
            // above 0 first.
            Await("the way back", () => Net.NetworkManager.Instance!.p_ReConnect == 0);
            Await("her words",
                () => IsPlaying() && Shown<ChatUI>(eUI_TYPE.ChatUI) is { m_btnSendInput.isEnabled: true } chat && chat.m_inputText.Value == words);
            Press("say it", () => Chatting.m_btnSendInput);
            sn_chatting heard = bert.Expect<sn_chatting>();
            // Bert is in the party and is also the friend whispered to, so he hears the line
            // either way. Only the type shows whether it went to the right conversation.
            Assert.Equal((words, type), (heard.Contents, heard.ChattingType));
        }
    }

    [Fact]
    public void A_guild_changes_while_its_windows_are_open()
    {
        Character brenna = Begin(character => character.Level = 18);
        using TestClient bert = Visit("Bert", out Character other);
        long house = 0;
        Realm.Game!.Do(() =>
        {
            Guild guild = Realm.Game.Get<GuildRegistry>().Add("Latelamps");
            (house, guild.TakesAll) = (guild.Id, true);
            Realm.Game.Get<GuildMembers>().Enter(guild, other, GuildMemberGrade_e.Master);
        });
        // Returns the guild. It is read on the server's thread, since that thread changes guilds.
        Guild Ours() => Realm.Game.Read(() => Realm.Game.Get<GuildRegistry>().Find(house))!;

        Press("the chat", () => Ui.Node.GetAll<OpensWindow>(below: true)
            .Find(way => way.m_window == eUI_TYPE.ChatUI && way.Node.ActiveInTree)?.Node.Get<Button>());
        // The tab gives a reason for being disabled as long as she has no guild. It must lose that
        // reason below while the chat stays open.
        Await("no guild hears her", () => Tab(ChatUI.eCATEGORY.Guild) is { DisabledReason: not "" });
        Realm.Game.Do(() => Realm.Game.Get<GuildMembers>().Join(Realm.Game.Get<GuildRegistry>().Find(house)!, brenna));
        Await("one does", () => Tab(ChatUI.eCATEGORY.Guild) is { DisabledReason: "" });
        Leave(eUI_TYPE.ChatUI);

        // The deputy has the guild's settings open while the master changes them. Saving the deputy's change must not undo the master's.
        bert.Ask<sa_guild_command_result>(new cq_guild_change_member_grade { Player_db_id = brenna.Id, Grade = GuildMemberGrade_e.SemiMaster });
        PressMenu("the guild", DisplayUIType_e.Guild);
        Press("the rules", () => (House.m_menus.GetValueOrDefault(GuildUI.ePAGE.InfoMain) as Guilds.Pages.GuildInfo)?.m_btnAdmin);
        Await("an open door", () => Form is { m_tgJoinPermission.Value: true });
        // The request leaves out the join permission, which therefore reaches the guild as false.
        // With the level 9 this makes two changes that the deputy's open form has to take over.
        bert.Ask<sa_guild_command_result>(new cq_guild_manage { Introduce = "Soup", Join_min_level = 9, Guildwar_req_grade = GuildMemberGrade_e.Master });
        Await("she sees it", () => Form is { m_tgJoinPermission.Value: false, m_inputLevel.Value: "9" });
        Write("words for others", () => Form!.m_inputGuide, "Soup at eight.");
        Press("so be it", () => Form!.m_btnApply);
        // Her text replaces the master's "Soup", while his two other changes stay. A form that
        // sent back what it showed on opening would set TakesAll to true again.
        Await("only that has changed", () => Ours() is { Introduction: "Soup at eight.", TakesAll: false, LeastLevel: 9 });

        // While the confirmation for leaving the guild is open, all others leave. Leaving would now end the guild, which needs a new confirmation.
        Press("about us", () => House.Node.GetAll<Button>(below: true).Find(button => button.Node.Name == "more" && button.Node.ActiveInTree));
        Await("all about it", () => Ui.IsOpenUI(eUI_TYPE.GuildInfoPopup));
        Press("the way out", () => Shown<GuildUI_InfoPopup>(eUI_TYPE.GuildInfoPopup)!.m_tab.GetToggle(2));
        Press("leave", () => Shown<GuildUI_InfoPopup>(eUI_TYPE.GuildInfoPopup)!.m_leave.Node.GetAll<Button>(below: true)
            .Find(button => button.Node.Name == "out"));
        // The question must be open before Bert leaves, or it would be asked for the new situation
        // from the start.
        AwaitText("For a day no guild takes you in, not even this one");
        bert.Ask<sa_guild_command_result>(new cq_guild_leave());
        AnswerYes();
        AwaitText("You are its last player");
        // The first yes was given to a question that no longer fits, so she must still be in the
        // guild. The second yes ends it.
        Assert.Equal(house, brenna.Get<GuildMembership>().Guild);
        Look("the last one");
        AnswerYes();
        Await("it is over", () => brenna.Get<GuildMembership>().Guild == 0);
    }

    [Fact]
    public void What_closes_a_window_is_no_answer_to_whoever_asks_beside_it()
    {
        Character brenna = Begin();
        using TestClient bert = Visit("Bert", out Character leader);
        bert.Ask<sa_party_command_result>(new cq_party_create());
        foreach ((string key, eUI_TYPE window) in new[] { ("B", eUI_TYPE.Inventory), ("M", eUI_TYPE.WorldMap) })
        {
            Press(key);
            Await($"{window}", () => Ui.IsOpenUI(window));
            // Lets the game run until 30 steps are counted. A step with guidance on the screen
            // sets the count back, so the invitation and the key press don't meet a tutorial.
            for (int quiet = 0; quiet < 30; quiet++)
            {
                Step();
                if (IsGuided()) quiet = 0;
            }
            // In the second round the first invitation is still open, because closing the bag
            // hasn't answered it. It is sent again only if it is gone.
            if (!Ui.IsOpenUI(eUI_TYPE.RequestMsgBox)) bert.Ask<sa_party_command_result>(new cq_party_invite { Target_pc_db_id = brenna.Id });
            Await("the question", () => Ui.IsOpenUI(eUI_TYPE.RequestMsgBox));
            Pass(1);
            Press(key);
            Await($"{window} is closed", () => !Ui.IsOpenUI(window));
            Assert.True(Ui.IsOpenUI(eUI_TYPE.RequestMsgBox), $"{key} has said no");
        }
        Press("yes", () => Shown<RequestBoxUI>(eUI_TYPE.RequestMsgBox)?.m_btnAccept);
        // The pattern demands a party, so two characters without one don't count as being
        // together.
        Await("she is with him", () => Realm.Game!.Get<Parties>().Of(brenna) is { } party && party == Realm.Game.Get<Parties>().Of(leader));

        // A second click on the close button must not open something else.
        Press("B");
        Button? Cross() => Shown<Items.MenuCommonFormUI>(eUI_TYPE.MenuCommonForm)?.m_btnClose;
        Await("the bag", () => Ui.IsOpenUI(eUI_TYPE.Inventory) && Cross() is not null && IsInReach(Cross()!));
        Pass(1);
        // The place is kept before the first tap, because the button may be gone at the second.
        // That tap then lands on whatever lies beneath.
        Vector2 cross = Place(Cross()!);
        Tap(cross);
        Tap(cross);
        Pass(1);
        Assert.True(!Ui.IsOpenMenu() && !Ui.IsOpenPopup(), string.Join(", ", Ui.UIRepository2D.All.Select(window => window.GetUIType())));

        // An invitation opens above the question whether to quit. Only the topmost of these two windows may be answered.
        Press("Escape");
        Button? Quit() => Shown<Assets.PatchMsgBoxUI>(eUI_TYPE.MsgBox_Patch)?.m_OKButton;
        Await("whether to quit", () => Quit() is not null && IsInReach(Quit()!));
        RequestBoxUI.OpenRequestWindow(new RequestBoxUI.GuildInvite(30, null, null, "Latelamps", 1, "Bert"));
        Pass(1);
        // The invitation lies on top, so the quit button must be out of reach. Escape may then
        // close the invitation alone and leave the question beneath it open.
        Assert.False(IsInReach(Quit()!));
        Press("Escape");
        Await("the first question again", () => !Ui.IsOpenUI(eUI_TYPE.RequestMsgBox) && IsInReach(Quit()!));
    }

    [Fact]
    public void A_friend_is_found_on_another_channel()
    {
        Character brenna = Begin();
        using TestClient bert = Visit("Bert", out Character leader), carla = Visit("Carla", out Character other);
        // Two players invite Brenna. When she joins one party, the other invitation is closed.
        bert.Ask<sa_party_command_result>(new cq_party_create());
        bert.Ask<sa_party_command_result>(new cq_party_invite { Target_pc_db_id = brenna.Id });
        Await("the question", () => Ui.IsOpenUI(eUI_TYPE.RequestMsgBox));
        // Carla's party is opened and joined on the server, where a null result means that joining
        // succeeded. Bert's invitation is still unanswered at this moment.
        Realm.Game!.Do(() => Assert.Null(Realm.Game.Get<Parties>().Join(Realm.Game.Get<Parties>().Open(other), brenna)));
        Await("it is gone", () => !Ui.IsOpenUI(eUI_TYPE.RequestMsgBox));
        Realm.Game.Do(() => Assert.DoesNotContain(Realm.Game.Get<Parties>().Of(leader)!.Places, place => place.Who.Id == brenna.Id));

        int free = carla.Ask<sa_local_channel_list>(new cq_local_channel_list()).Channels.Last();
        // A bare client has no game that does the loading, so it must go through the whole change
        // itself: choose the channel, enter the zone, then report that loading is complete.
        carla.Ask<sa_local_channel_enter>(new cq_local_channel_enter { Dest = free });
        carla.Ask<sa_zone_enter>(new cq_zone_enter { Character_db_id = other.Id });
        carla.Ask<sa_zone_loading_complete>(new cq_zone_loading_complete());
        Press("the party", () => Shown<GameBoardUI>(eUI_TYPE.GameBoard)?.m_tabParty.btnTab);
        AwaitText($"on channel {free}");
        GameBoardParty board = Shown<GameBoardUI>(eUI_TYPE.GameBoard)!.m_boardParty.Get<GameBoardParty>()!;
        Press("Carla", () => board.m_arrPartyItem.Find(item => item.m_lbName.Text == "Carla")?.m_btnSelect);
        Look("elsewhere");
        Press("go there", () => board.m_btnChannel);
        // Arrival needs all three: she is playing again, Carla's avatar exists in her client, and
        // the board no longer names another channel.
        Await("there she is", () => IsPlaying() && UnitManager.Instance!.GetUnit(Avatar(other)) is not null && !Says("on channel"));
    }

    /// <summary>
    /// Read on the server's thread; 0 stands for a character who isn't playing or has no avatar.
    /// </summary>
    int Avatar(Character character) => Realm.Game!.Read(() => Realm.Game.PlayerOf(character)?.Avatar?.Id ?? 0);

    static CreateGuildUI? Form => Shown<CreateGuildUI>(eUI_TYPE.CreateGuild);

    static Toggle? Tab(ChatUI.eCATEGORY category) => Shown<ChatUI>(eUI_TYPE.ChatUI)?.m_Categories.GetToggle((int)category);

    /// <summary>Creates a party with another player as its leader, and opens its chat.</summary>
    TestClient SpeakToParty(Character brenna)
    {
        TestClient bert = Visit("Bert", out Character leader);
        Realm.Game!.Do(() => Assert.Null(Realm.Game.Get<Parties>().Join(Realm.Game.Get<Parties>().Open(leader), brenna)));
        // The party was made on the server, so the client must know both members before its party
        // tab is used. The caller owns the returned client and disposes it.
        Await("they go together", () => DataManager.Instance.Access<Party>().PartyMemberCount == 2);
        Press("the chat", () => Ui.Node.GetAll<OpensWindow>(below: true)
            .Find(way => way.m_window == eUI_TYPE.ChatUI && way.Node.ActiveInTree)?.Node.Get<Button>());
        Press("the party", () => Tab(ChatUI.eCATEGORY.Party));
        return bert;
    }
}
