/*
 * Checks the chat window with its log, language filter, whispers and tabs, and also ChatDrafts and
 * GMNoticeManager, which work here without a window. Lines enter through Model.Add, often by way
 * of Say, and an open ChatUI shows them after a Step or a Refresh, so tests let frames pass before
 * they read its slots. Notices depend on the server time, which the test sets by hand before each
 * Update.
 */
using ardo_msg_chatting;
using Ardo.Data;
using Ardo.Tests;
using Ardo.Ui;

namespace Ardo.Social;

/// <summary>The chat window, its links and unsent lines, and the notices that operators repeat.</summary>
public sealed class ChatTests() : GameHost(patched: true)
{
    static Chat Model => DataManager.Instance.Access<Chat>();

    static void Say(string words, SystemLanguage language = SystemLanguage.English) =>
        Model.Add(ChattingType_e.Normal, new()
        {
            eType = ChattingType_e.Normal, strAuthor = "Ann", strContent = words, languageType = language, time_ = Clock.UtcNow.Ticks,
        });

    [Fact]
    public void ALogShowsItsLastLinesAndFades()
    {
        Node node = new("log");
        Label label = node.Add<Label>();
        ChatLogUI log = node.Add<ChatLogUI>();
        log.m_lbLog = label;
        Step();
        for (int i = 1; i <= 12; i++) log.Add($"line {i}.");
        Assert.Equal((11, 1), (label.Text.Split("\r\n").Length - 1, label.Alpha));
        Assert.StartsWith("line 2.", label.Text, StringComparison.Ordinal);
        Pass(7.5f);
        Assert.Equal(0, label.Alpha);
    }

    [Fact]
    public void AHundredWhoTalkAtOnceAreShownOnceAFrameAndScrollingMakesNothingNew()
    {
        ChatUI window = (ChatUI)UIManager.Instance!.Open(eUI_TYPE.ChatUI)!;
        for (int i = 0; i < 2000; i++) Say($"line {i}");
        // Adding lines must not touch the slots yet. The single Step below shows the result of all
        // 2000 at once, with the newest line in the last active slot.
        Assert.DoesNotContain(window.m_chatNormalList.m_listSlot, slot => slot.Node.Active);
        Step();
        Assert.EndsWith("line 1999", window.m_chatNormalList.m_listSlot.Last(slot => slot.Node.Active).m_Message.Text);

        ScrollView view = window.m_chatNormalList.m_ScrollView;
        void Scroll()
        {
            // Moves up and down in turn, so the view ends where it began and the slots are asked
            // for the same lines again and again.
            for (int i = 0; i < 100; i++) view.MoveRelative(new(0, i % 2 == 0 ? 1 : -1, 0));
        }
        // Measured only after the slots have been filled, so the 0 applies to scrolling and not to
        // the first display.
        Assert.Equal(0, CostMeter.Memory(Scroll));
    }

    [Fact]
    public void LinesAreReadInTheChosenLanguageAndPagesAreAskedFor()
    {
        ChatUI window = (ChatUI)UIManager.Instance!.Open(eUI_TYPE.ChatUI)!;
        Say("see https://example.org/a?b=1 [ff0000]now");
        Say("안녕", SystemLanguage.Korean);
        ChatLanguage.Chosen = 1;
        window.Refresh();
        // The Korean line is filtered out by the choice above. The one that remains is the English
        // line, whose address gives it an active link button.
        ChatNormalSlot line = Assert.Single(window.m_chatNormalList.m_listSlot, slot => slot.Node.Active);
        Assert.True(line.m_btnLink.Active);
        // The click has to bring up a message box.
        line.m_btnLink.Clicked.Invoke();
        Assert.True(UIManager.Instance.IsOpenUI(eUI_TYPE.MsgBox));
        // The https address above counts as a link, while file and javascript addresses must not
        // be found at all.
        Assert.Null(ChatLink.Find("file:///etc and javascript:alert(1)"));
        // Lines of NPCs and shown items have no language, so the language filter lets them pass.
        Say("I was going that way.", default);
        window.Refresh();
        // The English line and the one without a language; the Korean line stays hidden.
        Assert.Equal(2, window.m_chatNormalList.m_listSlot.Count(slot => slot.Node.Active));
    }

    [Fact]
    public void TheListOfLanguagesClosesBeforeItsWindowDoes()
    {
        ChatUI window = (ChatUI)UIManager.Instance!.Open(eUI_TYPE.ChatUI)!;
        Step();
        Tap(window.m_language.m_btnOpen);
        Assert.True(window.m_language.m_objList!.Active);
        Tap(window.m_inputText);
        Assert.False(window.m_language.m_objList.Active);
        Tap(window.m_language.m_btnOpen);
        // One step back may close only the open list. The window behind it would need another.
        UIManager.Instance.UIBackMenu();
        Assert.Equal((false, true), (window.m_language.m_objList.Active, UIManager.Instance.IsOpenUI(eUI_TYPE.ChatUI)));
    }

    /// <summary>The second click of a double click hits the row that has taken the place of the first one.</summary>
    [Fact]
    public void ADoubleClickDeletesOnlyOneConversation()
    {
        foreach (string friend in (string[])["Ann", "Ben"])
            Model.Add(ChattingType_e.Whisper, new() { eType = ChattingType_e.Whisper, strAuthor = friend, strContent = "Soup?", time_ = Clock.UtcNow.Ticks });
        ChatUI window = (ChatUI)UIManager.Instance!.Open(eUI_TYPE.ChatUI)!;
        Pass(1);
        window.m_Categories.Check((int)ChatUI.eCATEGORY.Whisper);
        Step();
        // The row is found by its partner and the button by its node name, so the order of the
        // conversations doesn't matter.
        Button delete = window.m_chatWhisperList.m_Grid.Rows.Single(row => row.Data.strTarget == "Ann").Node.GetAll<Button>(below: true)
            .Single(button => button.Node.Name == "forget");
        Tap(delete);
        // Taps the same button object again. By now Ann's conversation is deleted, and Ben's must
        // survive this tap.
        Tap(delete);
        Assert.Equal(["Ben"], Model.GetWisperList.Keys.ToArray());
    }

    [Fact]
    public void TheTabOfTheWhispersLeadsBackToTheConversations()
    {
        ChatUI window = (ChatUI)UIManager.Instance!.Open(eUI_TYPE.ChatUI)!;
        // Leads straight into one conversation, which hides the list of all of them. The tap on
        // the tab has to bring that list back.
        window.SelectWhisperCompanion("Ann", 0, 1, "");
        Pass(1);
        Assert.False(window.m_chatWhisperList.Node.Active);
        Tap(window.m_Categories.GetToggle((int)ChatUI.eCATEGORY.Whisper)!);
        Assert.True(window.m_chatWhisperList.Node.Active);
    }

    [Fact]
    public void DisabledChatTabSaysWhy()
    {
        ChatUI window = (ChatUI)UIManager.Instance!.Open(eUI_TYPE.ChatUI)!;
        // An empty reason stands for a tab that can be used. The test sets up neither a party nor
        // a guild, so those two tabs must give one.
        string Why(ChatUI.eCATEGORY category) => window.m_Categories.GetToggle((int)category)!.DisabledReason;
        Assert.NotEqual("", Why(ChatUI.eCATEGORY.Party));
        Assert.NotEqual("", Why(ChatUI.eCATEGORY.Guild));
        Assert.Equal("", Why(ChatUI.eCATEGORY.Normal));
    }

    /// <summary>
    /// Chat lines that were lost with the connection return to the input field. Lines to the same recipient are joined; the others follow once the field is
    /// empty.
    /// </summary>
    [Theory]
    [InlineData("come here", "", "come here", "")]
    [InlineData("come here|quick!|a bear", "", "come here quick! a bear", "")]
    [InlineData("/Bob come here|/Bob quick!", "", "/Bob come here quick!", "")]
    [InlineData("/Bob come here|quick!", "", "/Bob come here", "quick!")]
    [InlineData("come here|quick!", "so", "so", "come here|quick!")]
    [InlineData("come here, and bring all that you have, quickly!|and bring a lamp, and oil, and bread, and a rope", "",
        "come here, and bring all that you have, quickly! and bring a lamp, and oil, and bread, and a rope", "")]
    [InlineData("come here, and bring all that you have, quickly!|and bring a lamp, and oil, and bread, and a rope|a bear!", "",
        "come here, and bring all that you have, quickly! and bring a lamp, and oil, and bread, and a rope", "a bear!")]
    public void WhatNobodyHasHeardStandsInItsFieldAgain(string said, string writes, string stands, string later)
    {
        ChatDrafts drafts = new();
        // Sends the lines in order, all from the same field. A leading "/Bob" names the recipient:
        // two lines to Bob come back as one with a single prefix, while a line without it has to
        // wait.
        foreach (string line in said.Split('|')) drafts.Send(new(ChattingType_e.Party, "", line, ChatDrafts.Audience.Screen, line));
        // Set before the lines return, because text already in the field must not be overwritten:
        // with "so" in it, both lost lines wait.
        drafts[ChatDrafts.Audience.Screen] = writes;
        drafts.ReturnAll();
        // Joining also has a limit in length. The two long lines make 48 + 1 + 48 = 97 characters
        // and are joined; " a bear!" would bring that to 105, so it waits for the next empty
        // field.
        Assert.Equal(stands, drafts.Find(ChatDrafts.Audience.Screen));
        // Each emptying of the field brings up the next waiting text. If later is empty, Split
        // still yields one empty string, so the loop runs once and checks that nothing follows.
        foreach (string next in later.Split('|'))
        {
            drafts[ChatDrafts.Audience.Screen] = "";
            Assert.Equal(next, drafts.Find(ChatDrafts.Audience.Screen));
        }
    }

    [Fact]
    public void ANoticeComesAgainUntilItsTimeIsOver()
    {
        int said = 0;
        using IDisposable heard = MessageManager.Instance!.Listen<Message.CommunityGMNotice>(_ => said++);
        ServerTime time = DataManager.Instance.Access<ServerTime>();
        long now = time.p_ServerTime = UtcNow.Ticks;
        // The first notice runs for 25 seconds and repeats every 10, so it is heard at about 0, 10
        // and 20 seconds; the next time, 30, is past its end. The second one ended a tick ago and
        // must stay silent.
        GMNoticeManager.Instance.UpdateList(new()
        {
            Gm_notice_message_list = [new() { Start_date = now - 5, End_date = now + (25 * TimeSpan.TicksPerSecond), Term = 10, Notice_message = "Rest" },
                new() { End_date = now - 1, Notice_message = "Old" }],
        });
        // Goes on for 60 seconds, well past the end, so that a notice repeated too long would
        // raise the count above 3.
        for (int i = 0; i < 60; i++)
        {
            time.p_ServerTime = now + (i * TimeSpan.TicksPerSecond);
            GMNoticeManager.Instance.Update();
        }
        Assert.Equal(3, said);
    }
}
