/*
 * Saves chat lines to a file for each channel and reads them back through a fresh model.
 * SaveChattingList leaves the writing to DiskQueue, so a test waits for the queue before it looks
 * at a file. ClearAll drops the model, and the next access loads it from disk, as after a restart.
 */
using ardo_msg_chatting;
using Ardo.Data;

namespace Ardo.Core;

public class ChatHistoryTests : GameHost
{
    /// <summary>
    /// The character's ID is part of the file name, so it has to be set before chat is saved or
    /// loaded.
    /// </summary>
    public ChatHistoryTests() => DataManager.Instance.Access<Data.Account>().SetCharacterDbID(815);

    static Chat Model => DataManager.Instance.Access<Chat>();

    static string Guild => Path.Combine(Device.DataFolder, "chatdata", "Guild815.txt");

    [Fact]
    public void AFileHoldsTheLinesOfLessThanAWeek()
    {
        // Exactly seven days is too old, and a line without a real time isn't kept either. Six
        // days and 23 hours is still young enough.
        Say("a week old", UtcNow.AddDays(-7));
        Say("made here", DateTime.MinValue);
        Say("안녕", UtcNow.AddDays(-7).AddHours(1));
        Save();
        string line = $$"""
            {"nSeq":0,"eType":5,"languageType":42,"time":{{UtcNow.AddDays(-7).AddHours(1).Ticks}},"strAuthor":"Ann","strTarget":"",
            "strContent":"안녕","isMyChat":false,"CharMetaID":0,"UnitInstanceID":0,"Level":0,"Color":"","BoxColor":"","ZoneMetaId":0,
            "RoomDifficulty":0,"RoomId":0,"MatchingCount":0}
            """.ReplaceLineEndings("");
        Assert.Equal($"\uFEFF{line}\n", System.Text.Encoding.UTF8.GetString(File.ReadAllBytes(Guild)));
        // An hour later the last line is seven days old too. With nothing left to keep, the file
        // itself is removed.
        UtcNow += TimeSpan.FromHours(1);
        Save();
        Assert.False(File.Exists(Guild));
    }

    [Fact]
    public void SavingAfterTheModelIsGoneLosesNothing()
    {
        Say("first", UtcNow);
        ChatHistory.SaveChattingList();
        DataManager.Instance.ClearAll(exceptAccountData: true);
        // Nothing has been loaded since ClearAll, so this save must not replace the file with an
        // empty list.
        Save();
        // The broken line is skipped and the unknown field ignored. The file decides the channel:
        // the line with eType 3 still lands in the guild's list.
        File.AppendAllText(Guild, "broken\n{\"eType\":3,\"strContent\":\"last\",\"other\":1}\n");
        DataManager.Instance.ClearAll(exceptAccountData: true);
        ChatHistory.DeleteWhisperChattingList();
        Assert.Equal(["first", "last"], Model.GetChatList(ChattingType_e.Guild).Select(line => line.strContent));
    }

    [Fact]
    public void TheHistoryOfAllChannelsTogetherIsInOrderOfTime()
    {
        Model.Add(ChattingType_e.Whisper, new() { eType = ChattingType_e.Whisper, strAuthor = "Ann", strContent = "older", time_ = UtcNow.AddHours(-1).Ticks });
        Say("newer", UtcNow);
        Save();
        DataManager.Instance.ClearAll(exceptAccountData: true);
        Assert.Equal(["older", "newer"], Model.GetTotalList().Select(line => line.strContent));
    }

    [Fact]
    public void OldWhispersAreNewsUntilTheyAreRead()
    {
        Model.Add(ChattingType_e.Whisper, new() { eType = ChattingType_e.Whisper, strAuthor = "Ann", strContent = "psst", time_ = UtcNow.Ticks });
        foreach (bool isNews in new[] { true, false })
        {
            Model.GetWisperList["Ann"].isNewMessage = isNews;
            ChatHistory.SaveChattingList();
            // The queue isn't waited for here, so loading must already see what was saved just
            // before.
            DataManager.Instance.ClearAll(exceptAccountData: true);
            Assert.Equal(["Ann"], Model.GetWisperList.Keys);
            Assert.Equal(isNews, Model.isWhisperNewMessage());
        }
        Model.GetWisperList["Ann"].isNewMessage = true;
        // Answering Ann counts as having read her whisper.
        Model.Add(ChattingType_e.Whisper, new() { eType = ChattingType_e.Whisper, strTarget = "Ann", strContent = "yes?", isMyChat = true });
        Assert.False(Model.isWhisperNewMessage());
    }

    [Fact]
    public void WhatIsSaidInKeptChannelsIsWrittenAtOnce()
    {
        Say("still here", UtcNow);
        // The line is in the guild's channel, so keeping Normal must not write it. Keeping Guild
        // writes it without a call to SaveChattingList.
        ChatHistory.Keep(ChattingType_e.Normal);
        DiskQueue.Wait();
        Assert.False(File.Exists(Guild));
        ChatHistory.Keep(ChattingType_e.Guild);
        DiskQueue.Wait();
        Assert.True(File.Exists(Guild));
    }

    [Fact]
    public void ADiskThatTakesNothingStopsNobody()
    {
        Say("lost", UtcNow);
        // A file now stands where the folder belongs, so the history can't be written. The calls
        // must not throw, and together they report one error.
        File.WriteAllText(Path.GetDirectoryName(Guild)!, "");
        ChatHistory.SaveChattingList();
        ChatHistory.DeleteWhisperChattingList();
        DiskQueue.Wait();
        Assert.Contains("could not be written", Assert.Single(TakeErrors()).ToString());
    }

    static void Save()
    {
        ChatHistory.SaveChattingList();
        DiskQueue.Wait();
    }

    static void Say(string text, DateTime time) =>
        Model.Add(ChattingType_e.Guild, new() { eType = ChattingType_e.Guild, strAuthor = "Ann", strContent = text, time_ = time.Ticks });
}
