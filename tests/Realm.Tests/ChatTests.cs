/*
 * Checks who gets to say what in chat, and how notices from a file in the data folder reach the
 * players. Say sends a line and returns what comes back to the speaker, so most checks compare its
 * result with the text or with null. Time moves only through Pass, on which the speech limits, the
 * reading of the notice file and the end of a premium ticket depend.
 */
using Ardo.Realm.Accounts;
using Ardo.Realm.Items;
using ardo_msg;
using ardo_msg_chatting;
using ardo_msg_event;
using ardo_msg_mail;
using emoticon_meta;
using premiumticket_meta;
using result_code;
using reward_meta;
using Xunit;

namespace Ardo.Tests;

/// <summary>Chat lines and the notices of the server's operators.</summary>
public sealed class ChatTests : WorldHost
{
    /// <summary>
    /// Common is unlocked for everybody, while Earned has to be given to a character first. Prize
    /// is the reward that the notice's letter carries.
    /// </summary>
    const int Common = 1, Earned = 2, Prize = 801;

    public ChatTests() => Host.Settings.Data!.With(
        new emoticon_data { Meta_id = Common, Unlock = true },
        new emoticon_data { Meta_id = Earned })
        .With(new reward_data { Meta_id = Prize, Reward_type_value_list = [new() { Type = ardo_define.RewardType_e.gold, Value = 40 }] });

    [Fact]
    public void Whoever_speaks_too_fast_too_long_or_in_pictures_that_he_lacks_is_told_so()
    {
        using TestClient anna = Play("Anna");
        using TestClient boris = Play("Boris");
        Assert.Equal("one", Say(anna, "one"));
        // Comes without a pause after the first line and is refused. After 1.1 seconds the next
        // line may go out.
        Assert.Null(Say(anna, "two"));
        Pass(1.1);
        Assert.Null(Say(anna, new string('x', ardo_define.ardo_defineConstants.CHAT_STRING_MAX_COUNT + 1)));
        Assert.Null(Say(anna, $":&{Earned}"));
        // Accepted without another pause, so the two refused lines before it didn't count as
        // spoken.
        Assert.Equal($":&{Common}", Say(anna, $":&{Common}"));
        Character character = Find("Anna");
        // Calls the reward handler directly, so no real reward has to be earned. Afterwards the
        // same picture that was refused above is accepted.
        Game.Do(() => Game.RewardHandlers[ardo_define.RewardType_e.emoticon](character, Earned, 1));
        Assert.Equal(Earned, anna.Expect<sn_emoticon_add>().Emoticon_meta_id);
        Pass(1.1);
        Assert.Equal($":&{Earned}", Say(anna, $":&{Earned}"));

        // A party or guild message is refused if the player has no party or guild. A line that contains only invisible characters isn't sent at all.
        Assert.Equal((ResultCode_e.PARTY_NOT_MEMBER, ResultCode_e.GUILD_NOT_MEMBER), (Refused(ChattingType_e.Party), Refused(ChattingType_e.Guild)));
        // A space, a zero-width space and a mark that turns the writing direction: not empty, but
        // nothing to see.
        anna.Tell(new cq_chatting { ChattingType = ChattingType_e.Normal, Contents = " \u200B\u202E " });
        Assert.False(anna.Has(Id_e.sn_chatting));
        Pass(1.1);

        // Private messages may follow each other faster, but not without limit.
        Assert.Equal(["a", "b", "c", null], new[] { "a", "b", "c", "d" }.Select(words => Say(anna, words, "Boris")));
        // Boris must get the accepted lines in this order. A refused line that got through would
        // turn up between them and break the comparison.
        foreach (string heard in new[] { "one", $":&{Common}", $":&{Earned}", "a", "b", "c" })
            Assert.Equal(heard, boris.Expect<sn_chatting>().Contents);

        ResultCode_e Refused(ChattingType_e kind) => anna.Refused<sn_chatting>(new cq_chatting { ChattingType = kind, Contents = "hello?" });
    }

    /// <summary>
    /// A player speaks right after entering the zone, when the clients nearby don't know the new unit yet. They still have to receive the line.
    /// </summary>
    [Fact]
    public void Whoever_speaks_as_soon_as_he_is_there_is_heard_by_those_around()
    {
        using TestClient anna = Play("Anna");
        Pass(1);
        anna.Forget();
        using TestClient boris = Play("Boris");
        // Makes sure that the case is the intended one: Anna hasn't been told of Boris's unit yet.
        Assert.False(anna.Has(Id_e.sn_zone_fade_in));
        boris.Tell(new cq_chatting { ChattingType = ChattingType_e.Normal, Contents = "Here I am!" });
        // The question only serves to wait. Once its answer is there, the line must have arrived
        // too, without any game time passing.
        anna.Ask<ardo_msg_auth.sa_platform_info>(new ardo_msg_auth.cq_platform_info());
        Assert.True(anna.Has(Id_e.sn_chatting));
        Assert.Equal(boris.Expect<sn_chatting>().Contents, anna.Expect<sn_chatting>().Contents);
    }

    [Fact]
    public void A_notice_reaches_everybody_and_its_letter_comes_once()
    {
        using TestClient anna = Play("Anna");
        // Entering the zone brings an empty list. It has to be taken here, or the next Expect
        // would get it instead of the notice.
        Assert.Empty(anna.Expect<sn_gm_notice_messages>().Gm_notice_message_list);
        string file = Path.Combine(Host.Settings.DataFolder, "notices.json");
        // The first notice is running and the second has long ended, so only one may arrive.
        // "every" comes out as Term, in seconds.
        File.WriteAllText(file,
            """[{ "from": "2025-12-31T00:00Z", "to": "2026-01-02T00:00Z", "every": 60, "title": "Rest", "titles": { "Korean": "R" }, "reward": 801, "text": { "Unknown": "We rest at eight.", "Korean": "8" } }, { "to": "2025-01-01T00:00Z" }]""");
        Pass(11);
        GmNoticeMessage notice = Assert.Single(anna.Expect<sn_gm_notice_messages>().Gm_notice_message_list);
        Assert.Equal((60, true), (notice.Term, notice.Notice_message.Contains("We rest at eight.")));

        sn_chatting line = anna.Expect<sn_chatting>();
        Assert.Equal((ChattingType_e.GM, true), (line.ChattingType, line.Contents.Contains("We rest at eight.")));

        // In the next zone the notice continues with the same start time, and the chat doesn't repeat it.
        Pass(11);
        EnterZone(anna, 0);
        // The start is exactly one interval of 60 seconds after the first one. The rhythm thus
        // follows the notice and not the moment of entering.
        Assert.Equal(notice.Start_date + (60 * TimeSpan.TicksPerSecond), Assert.Single(anna.Expect<sn_gm_notice_messages>().Gm_notice_message_list).Start_date);
        Assert.False(anna.Has(Id_e.sn_chatting));

        // A notice file that can't be read changes nothing, and a file that is written again sends no second mail.
        foreach (string broken in new[] { "[{", """[{ "to": "2026-01-02T00:00Z", "title": null }]""" })
        {
            File.WriteAllText(file, broken);
            Pass(11);
        }
        File.WriteAllText(file, """[{ "from": "2025-12-31T00:00Z", "to": "2026-01-02T00:00Z", "title": "Rest", "text": { "Unknown": "We rest at nine." } }]""");
        Pass(11);
        Assert.Contains("We rest at nine.", Assert.Single(anna.Expect<sn_gm_notice_messages>().Gm_notice_message_list).Notice_message);
        // The file now has a new text with the same dates and title. The list shows the new text,
        // but there is still one letter, with the old text and the reward.
        mail_info letter = Assert.Single(anna.Ask<sa_mail_list>(new cq_mail_list { Box_type = mail_box_type_e.notice, Count = 10 }).Mail_info_list);
        // 42 stands for Unknown and 23 for Korean. The plain title is sent as Unknown beside the
        // Korean one from "titles".
        Assert.Equal(
            ("""[{"Lang":"23","Msg":"R"},{"Lang":"42","Msg":"Rest"}]""", """[{"Lang":"42","Msg":"We rest at eight."},{"Lang":"23","Msg":"8"}]"""),
            (letter.Sender_name, letter.Content));
        Assert.Equal((ardo_define.RewardType_e.gold, 40L), (Assert.Single(letter.Reward_infos).Reward_type, letter.Reward_infos[0].Value));
    }

    [Fact]
    public void A_premium_ticket_gives_lines_their_colours()
    {
        Host.Settings.Data!.With(new premiumticket_data
        {
            Meta_id = 1, Premium_time_day = 1, Premium_Reward_list =
            [
                new() { Premium_reward_type = ardo_define.PremiumRewardType_e.chat_color, Color_code = "#FFE3B0" },
                new() { Premium_reward_type = ardo_define.PremiumRewardType_e.chat_box_color, Color_code = "#7A5224" },
            ],
        });
        using TestClient anna = Play("Anna");
        Character character = Find("Anna");
        // Sets the ticket directly and lets it end in 30 seconds, so that the 31 seconds below go
        // past its end. Then both colours are empty.
        Game.Do(() =>
            (character.Get<PremiumTicket>().Kind, character.Get<PremiumTicket>().Ends) = (1, Game.Now.AddSeconds(30)));
        Assert.Equal(("#FFE3B0", "#7A5224"), Colors());
        Pass(31);
        Assert.Equal(("", ""), Colors());

        (string, string) Colors()
        {
            sn_chatting line = anna.Ask<sn_chatting>(new cq_chatting { ChattingType = ChattingType_e.Normal, Contents = "Look!" });
            return (line.Color, line.Color_box);
        }
    }

    /// <summary>Sends a line. Returns the text that all players get, or null if the server refuses the line.</summary>
    static string? Say(TestClient speaker, string words, string? to = null)
    {
        speaker.Send(new cq_chatting { ChattingType = to is null ? ChattingType_e.All : ChattingType_e.Whisper, Target = to ?? "", Contents = words });
        return speaker.ExpectAny<sn_chatting>()?.Contents;
    }
}
