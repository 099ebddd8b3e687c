using Ardo.Auto;
using Ardo.Combat;
using Ardo.Data;
using Ardo.Net;
using Ardo.Schema;
using Ardo.Social;
using Ardo.Ui;
using Ardo.Wire;
using Ardo.World;
using ardo_msg_area;
using dialogue_meta;
using event_meta;
using item_meta;
using npc_meta;
using unit_meta;

namespace Ardo.Dialogue;

/// <summary>The player talks to an NPC who faces the other way.</summary>
public class TalkTests : PlayerHost
{
    const int FOLK = 202, FOLK_ID = 30, GREETING = 1, OTHERS = 2, OWN = 3, QUESTION = 4, AFTER = 5;

    /// <summary>The texts by ID. The ID of a line is also that of its text.</summary>
    static readonly string[] s_Texts = ["", "Good day.[%o_]And good night.", "To everybody.", "To warriors.", "[select01]Yes[-][select02]No[-]",
        "So be it.", "Mira", "Lamp"];

    readonly List<string> m_ends = [];

    public TalkTests()
    {
        LocalText.Translate = id => s_Texts[id];
        MetaTable.Instance.With(
            new unit_data
            {
                Meta_id = FOLK, UnitType = UnitType_e.Npc, Unit_ex_meta_id = 9, Npc_view_type = npc_view_type_e.look_at_and_return, Height = 1.6,
                Meta_name_localkey = 6,
            },
            new npc_data { Meta_id = 9, DialogueIds = [GREETING] },
            new item_data { Meta_id = 100, ItemName_localkey = 7 },
            Line(GREETING, 1),
            Line(OTHERS, 2),
            new dialogue_data { Meta_id = OWN, Step = 2, Meta_name_localkey = OWN, Character_meta_id = 1, FaceImage = "null" },
            Line(QUESTION, 3),
            Line(AFTER, 4));
        new Node("talks").Add<DialogManager>();
        // Without a server the connection would count as lost, so the network manager is removed.
        NetworkManager.Instance!.Node.Destroy(now: true);
        Come();
    }

    static DialogManager Talks => DialogManager.Instance!;

    static DialogUI? Window => UIManager.Instance!.Get<DialogUI>(eUI_TYPE.Dialog);

    static string? Said => Window?.m_lbDescription.Text["[FFF3D6]".Length..];

    UnitController Folk => Units.GetUnit(FOLK_ID)!;

    [Theory]
    [InlineData("Hello", "Hello")]
    [InlineData("")]
    [InlineData("[%i_no][%x_][%i][%n_77]")]
    [InlineData("a [FF0000]b[-] c [d", "a [FF0000]b[-] c [d")]
    [InlineData("Take the [%i_100] to [%n_202].[%o_]Now, [%u_]!", "Take the [00D8FF]Lamp[-] to [FFE400]Mira[-].", "Now, [836815]Rowan[-]!")]
    [InlineData("[%o_]late[%o_]", "", "late")]
    [InlineData("[select01]Yes[-][select02]The [%i_100][-]", "Yes", "The [00D8FF]Lamp[-]")]
    public void MarksBecomeNamesAndPages(string text, params string[] pages)
    {
        DialogManager.ParseCommand(text, out DialogManager.ParserInfo info);
        Assert.Equal(pages, info.listDialog);
        Assert.Equal(text.StartsWith("[select01]"), info.bSelect);
        DialogManager.ParseCommand("[%p_tree][%s_][%b_]" + text, out info);
        if (!info.bSelect) Assert.Equal(("bundle/ui/texture/dialog/tree", true, true), (info.ImagePath, info.bShake, info.bBlind));
    }

    [Fact]
    public void SomebodyTurnsToThePlayerSpeaksAndTurnsBack()
    {
        float before = Folk.Yaw;
        Talks.SetNpcDialog(FOLK_ID, () => m_ends.Add("end"));
        Pass(1.2f);
        Assert.Equal(("Good day.", false), (Said, Pc.p_UnitState.IsMoveAble()));
        Pass(3);
        Assert.Equal(180, Math.Abs(Folk.Yaw), 1f);
        Press("Space");
        Assert.Equal("And good night.", Said);
        // The first press shows the whole page, the second one goes on to the next.
        Press("Space");
        Assert.NotNull(Window);
        Press("Space");
        Assert.Equal((null, "end"), (Window, string.Join(',', m_ends)));
        Pass(4);
        Assert.Equal((0, false, true), (MathF.Round(MathF.IEEERemainder(Folk.Yaw - before, 360)), Eye.IsNpcTalkState, Pc.p_UnitState.IsMoveAble()));
    }

    /// <summary>During auto-play a long dialogue goes on faster, but only after minutes without input, since a player who reads touches nothing.</summary>
    [Fact]
    public void WhoIsThereHasTimeToReadALongTalk()
    {
        string pages = string.Join("[%o_]", Enumerable.Range(100, 120).Select(page => $"{page}{new string('a', 47)}"));
        LocalText.Translate = id => id == GREETING ? pages : s_Texts[id];
        Press("A");
        Talks.SetNpcDialog(FOLK_ID, null);
        AutoDialogue reader = new();
        Assert.InRange(Turns(until: 30), 5, 6);
        Turns(until: IdleWindowCloser.PLAYER_WINDOW_SECONDS - 20);
        Assert.InRange(Turns(until: IdleWindowCloser.PLAYER_WINDOW_SECONDS), 5, 7);
        Assert.InRange(Turns(until: IdleWindowCloser.PLAYER_WINDOW_SECONDS + 20), 10, 20);

        int Turns(float until)
        {
            HashSet<string?> seen = [];
            while (IdleWindowCloser.SecondsAway < until)
            {
                Step(0.1f);
                reader.Update();
                seen.Add(Said?[..3]);
            }
            return seen.Count;
        }
    }

    /// <summary>A player who thinks about an answer touches nothing, either, so it is only given for him after minutes.</summary>
    [Fact]
    public void AnswersWaitForWhoIsThere()
    {
        Talks.SetDialog([QUESTION, AFTER], 0, null, 0, 0);
        AutoDialogue reader = new();
        while (Window!.m_pDialogSelectItem.Node.Active)
        {
            Step(0.1f);
            reader.Update();
        }
        Assert.InRange(IdleWindowCloser.SecondsAway, IdleWindowCloser.PLAYER_WINDOW_SECONDS, IdleWindowCloser.PLAYER_WINDOW_SECONDS + 2);
    }

    /// <summary>
    /// A player who skips through the pages quickly may press once more after the end of the dialogue. This must not start the dialogue again.
    /// </summary>
    [Fact]
    public void OnePressTooManyBeginsNoTalkAgain()
    {
        Talks.SetNpcDialog(FOLK_ID, null);
        Pass(2);
        Window!.OnClickSkip();
        for (int i = 0; i < 5; i++)
        {
            Pass(0.6f);
            Press("Space");
            Assert.False(AutoPlayManager.Instance.IsApproach);
        }
        Pass(1);
        Press("Space");
        Assert.True(AutoPlayManager.Instance.IsApproach);
    }

    /// <summary>While the chat is open, the story doesn't go on. So an Enter that was still meant for the dialogue must not open it.</summary>
    [Fact]
    public void SomeEntersTooManyOpenNoChat()
    {
        var screen = (InGameInfoUI)UIManager.Instance!.Open(eUI_TYPE.InGameInfo)!;
        InputField chat = screen.m_bottomInfo.m_ChatNotice.Get<ChatMainHudUI>()!.m_inputChat;
        Talks.SetNpcDialog(FOLK_ID, null);
        Pass(2);
        while (Window is not null) Press("Enter");
        for (int i = 0; i < 3; i++)
        {
            Pass(0.4f);
            Press("Enter");
            Assert.False(chat.Active);
        }
        Pass(1);
        Press("Enter");
        Assert.True(chat.Active);
    }

    /// <summary>
    /// If the connection is lost during a dialogue, the dialogue's window is removed without being closed. The name tags must still be shown again.
    /// </summary>
    [Fact]
    public void NamesStandOverHeadsAgainWhenATalkIsCutOff()
    {
        int before = Eye.MainCamera!.Mask;
        Talks.SetNpcDialog(FOLK_ID, null);
        Pass(2);
        Assert.NotEqual(before, Eye.MainCamera.Mask);
        UIManager.Instance!.RemoveAll(bComplete: false);
        Assert.Equal((null, before), (Window, Eye.MainCamera.Mask));
    }

    /// <summary>A notice from before the dialogue must not cover the NPC's face.</summary>
    [Fact]
    public void AnEarlierAnswerEndsWhenSomebodySpeaks()
    {
        bool Answers() =>
            UIManager.Instance!.Get<InGameNoticeUI>(eUI_TYPE.InGameNotice)!.Node.GetAll<InGameNoticeBase>(below: true).Exists(notice => notice.m_bStart);
        new Node("Main").Add<Main>().Enabled = false;
        InGameNoticeUI.ShowFeedbackMessage("not now");
        Pass(0.5f);
        Assert.True(Answers());
        Talks.SetNpcDialog(FOLK_ID, null);
        Until(() => Window is not null);
        Pass(0.5f);
        Assert.False(Answers());
        InGameNoticeUI.ShowFeedbackMessage("not now");
        Pass(0.5f);
        Assert.True(Answers());
    }

    /// <summary>
    /// An NPC gives the player a present and a quest, whose dialogue begins at once. The notice about the present has to wait for the end of that dialogue.
    /// </summary>
    [Fact]
    public void APresentIsToldOfAfterTheNextTalk()
    {
        bool Told() => UIManager.Instance!.Get<InGameNoticeUI>(eUI_TYPE.InGameNotice) is { } notices
            && notices.Node.GetAll<InGameNoticeBase>(below: true).Exists(notice => notice.m_bStart);
        new Node("Main").Add<Main>().Enabled = false;
        MetaTable.Instance.With(new event_data
        {
            Meta_id = 1, Npc_unit_meta_id = FOLK, Reward_meta_id = 1, Start_date = "2000-01-01 00:00", End_date = "2100-01-01 00:00",
        });
        LocalText.Translate = id => id < s_Texts.Length ? s_Texts[id] : "A present!";
        FakeServerMessages.Take(new sa_talk_npc_event { Unit_instant_id = FOLK_ID });
        Pass(2);
        Talks.SetDialog([OTHERS], 0, null, 0, 0);
        Window!.OnClickSkip();
        Until(() => Said == "To everybody.");
        Pass(0.5f);
        Assert.False(Told());
        Window!.OnClickSkip();
        Until(Told);
    }

    [Fact]
    public void AClickOnTheWordsGoesOn()
    {
        Talks.SetNpcDialog(FOLK_ID, null);
        Pass(4);
        Tap(Window!.m_lbDescription);
        Assert.Equal("And good night.", Said);
    }

    /// <summary>The player has reached an answer by Tab. Enter gives this answer, and neither ends the talk nor gives the first answer.</summary>
    [Fact]
    public void EnterGivesTheFramedAnswer()
    {
        Sprite frame = UIManager.Instance!.m_keyFrame!;
        Talks.SetNpcDialog(FOLK_ID, null, new TalkAnswer("Wares", () => m_ends.Add("wares")));
        Pass(4);
        Press("Space");
        Pass(1);
        PressByKeys(UIManager.Instance.Get<NpcQuestDialogUI>(eUI_TYPE.NpcQuestDialog)!.m_answers.Rows.Single().Node.Get<Button>()!, frame);
        Assert.Equal(["wares"], m_ends);
        Pass(2);
        Talks.SetDialog([QUESTION, AFTER], 0, null, 0, 0);
        Pass(1);
        // As with clicks, the first press selects an answer, and the second one confirms it.
        for (int i = 0; i < 2; i++) PressByKeys(Window!.m_pDialogSelectItem.m_btnSelect02, frame);
        Assert.Equal((1, "So be it."), (Window!.SelectDialog, Said));
    }

    [Fact]
    public void NobodyElseStandsBeforeThoseWhoTalk()
    {
        Talks.SetNpcDialog(FOLK_ID, null);
        Pass(2);
        Come(FOLK_ID + 1, FOLK, Vector3.Lerp(EyePlace, Pc.p_Transform.Position, 0.5f) with { Y = 0 });
        UnitController other = Units.GetUnit(FOLK_ID + 1)!;
        MeshRenderer body = other.Node.Add<MeshRenderer>(), mount = new Node("mount", other.Node).Add<MeshRenderer>(),
            hat = new Node("hat", other.Node).Add<MeshRenderer>();
        other.p_UnitRender.p_Renderers.Add(body);
        hat.Enabled = false;
        Step();
        Assert.Equal((false, false), (body.Enabled, mount.Enabled));
        Window!.OnClickSkip();
        Pass(2);
        // What was hidden before stays hidden.
        Assert.Equal((true, true, false, false), (body.Enabled, mount.Enabled, hat.Enabled, Eye.IsNpcTalkState));
    }

    [Theory]
    [InlineData("leaves")]
    [InlineData("is gone")]
    [InlineData("hurt")]
    [InlineData("cut off")]
    [InlineData("closed")]
    public void WhatComesBetweenEndsATalk(string what)
    {
        foreach (float after in (float[])[0.5f, 2])
        {
            Come();
            Talks.SetNpcDialog(FOLK_ID, () => m_ends.Add(what));
            Pass(after);
            if (what == "leaves") Folk.Node.Position += new Vector3(0, 0, 5);
            if (what == "is gone") Units.RemoveUnit(FOLK_ID);
            if (what == "hurt") Pc.p_UnitData[SyncVar.UNIT_HP] -= 5;
            if (what == "cut off") new Node("network").Add<NetworkManager>().p_ConnectError = 1;
            if (what == "closed") UIManager.Instance!.UICloseAllMenu();
            Pass(1.5f);
            NetworkManager.Instance?.Node.Destroy(now: true);
            if (what == "closed" && after < 1) Window!.OnClickSkip();
            Pass(1.5f);
            Assert.Equal((null, false), (Window, Eye.IsNpcTalkState));
        }
        Assert.Equal([what, what], m_ends);
    }

    /// <summary>A dialogue that is requested while the camera returns from another one is delayed, not dropped, since its caller waits for its end.</summary>
    [Fact]
    public void ATalkWaitsUntilTheCameraIsBackFromAnother()
    {
        Talks.SetNpcDialog(FOLK_ID, () => m_ends.Add("first"));
        Pass(2);
        Talks.SetDialog([OTHERS], 0, () => m_ends.Add("second"), 0, 0);
        Talks.SetDialog([AFTER], 0, () => m_ends.Add("third"), 0, 0);
        foreach (string said in (string[])["Good day.", "To everybody.", "So be it."])
        {
            Assert.Equal(said, Said);
            Window!.OnClickSkip();
            Pass(2);
        }
        Assert.Equal(["first", "second", "third"], m_ends);
    }

    [Theory]
    [InlineData("Always.", true)]
    [InlineData("[%u_], always.", true)]
    [InlineData("[%a_4.0]To whoever said yes, or was never asked.", true)]
    [InlineData("[%a_4.1]To whoever said no.", false)]
    [InlineData("[%w_0]While nobody knows the weather.", true)]
    [InlineData("[%w_2]In the rain.", false)]
    [InlineData("[%d_0]On Sunday.", true)]
    [InlineData("[%w_0][%d_2]On Tuesday.", false)]
    [InlineData("[%e_77]Before it is done.", true)]
    [InlineData("[%t_77.0]The first time.", true)]
    [InlineData("[%t_77.1]The second time.", false)]
    public void SomeLinesWaitForTheirOccasion(string text, bool said)
    {
        LocalText.Translate = _ => text;
        new Node("sky").Add<EnvironmentManager>();
        // The time before the reset hour on Monday still belongs to Sunday.
        TimeManager.Instance.Initialize();
        ConfigManager.Instance.config.reset_hour = 5;
        DataManager.Instance.Access<ServerTime>().p_ServerTime = new DateTime(2026, 12, 28, 4, 0, 0).Ticks;
        Talks.SetDialog([OTHERS], 0, null, 0, 0);
        Assert.Equal(said, Window is not null);
    }

    [Fact]
    public void LinesAreMeantForSomebodyAndAskForAnAnswer()
    {
        Talks.SetDialog([AFTER, QUESTION, OTHERS, OWN], 0, null, 0, 0);
        Assert.Equal("To warriors.", Said);
        Window!.OnClickNext();
        Window.OnClickNext();
        DialogSelectItem answers = Window.m_pDialogSelectItem;
        Assert.Equal((true, false, "No"), (answers.Node.Active, Window.m_lbDescription.Node.Active, answers.m_lbSelectDesc02.Text));
        Assert.Equal((true, "[FFF3D6]To warriors."), (Window.m_lbQuestion.Node.Active, Window.m_lbQuestion.Text));
        Window.OnClickNextTouch();
        Pass(0.3f);
        answers.m_btnSelect02.OnClick();
        Assert.True(answers.Node.Active);
        answers.m_btnSelect02.OnClick();
        Assert.Equal((1, "So be it."), (Window.SelectDialog, Said));
        // The back key skips to the end of the dialogue.
        UIManager.Instance!.UIBackMenu();
        Pass(0.5f);
        Assert.Null(Window);
    }

    static dialogue_data Line(int id, int step) => new() { Meta_id = id, Step = step, Meta_name_localkey = id, FaceImage = "null", Npc_name_localkey = 6 };

    void Come() => Come(FOLK_ID, FOLK, z: 2);
}
