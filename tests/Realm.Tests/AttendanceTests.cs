/*
 * Checks the rewards for attendance, play time, absence, events and hot times by moving the
 * realm's clock and asking as the client of one player. World adds short reward tables to the
 * usual test data, so a few days are enough to reach their ends. After and ComeBack close the
 * connection and log the same player in again, which replaces m_anna. List, Party, Played and Rest
 * read the present state from the realm, and the tests compare it with the gold, experience and
 * mail that arrive.
 */
using Ardo.Realm.Rules;
using ardo_define;
using ardo_msg_area;
using ardo_msg_define;
using ardo_msg_event;
using ardo_msg_mail;
using attendance_meta;
using event_meta;
using result_code;
using timeContactBreakTime_meta;
using timeContactKeep_meta;
using Xunit;

namespace Ardo.Tests;

/// <summary>Attendance rewards are given once for each day of the server's clock.</summary>
public sealed class AttendanceTests : OnePlayerTests
{
    /// <summary>
    /// Gold is the id of the reward that each table row pays, 1000 in gold. The others are the
    /// numbers of days in the monthly calendar, in the row of consecutive days and in the event.
    /// </summary>
    const int Gold = 2, Month = 4, Row = 3, EventDays = 5;

    /// <summary>
    /// Kept from the first login, because ComeBack needs it to log in as the same player.
    /// </summary>
    readonly long m_id;

    public AttendanceTests() : base(World()) => m_id = Anna.Id;

    [Fact]
    public void Each_day_is_paid_once_also_after_a_restart()
    {
        Assert.Equal((0, 1, 0, 1), List());
        long gold = Anna.Gold;
        Assert.Equal(1, TakeMonth());
        Assert.Equal(gold + 1000, Anna.Gold);
        Assert.Equal(ResultCode_e.ATTENDANCE_NOT_EXIST_REWARD, RefusedMonth());

        Host.Restart();
        ComeBack();
        // Day 1 of the calendar stays taken after the restart, and the row's day 1 stays open, as
        // the two are taken separately.
        Assert.Equal((1, 0, 0, 1), List());
        Assert.Equal(ResultCode_e.ATTENDANCE_NOT_EXIST_REWARD, RefusedMonth());

        // Rewards of several days add up until the player takes them.
        After(days: 1);
        // The second and fourth numbers are the last day that can be taken, not how many are open.
        // With 1 taken, a 2 means that only day 2 is open; 0 means that nothing is.
        Assert.Equal((1, 2, 0, 2), List());
        After(days: 1);
        Assert.Equal((1, 3, 0, 3), List());
        // The answer is again the last day taken. This request pays for days 2 and 3 only, so
        // together with day 1 the gold has grown by 3000.
        Assert.Equal(3, TakeMonth());
        Assert.Equal(gold + 3000, Anna.Gold);
        Assert.Equal(3, m_anna.Ask<sa_continue_attendance_receive_reward>(new cq_continue_attendance_receive_reward()).ReceiveCnt);

        // The weekly row is full, so the next day begins a new one. A missed day resets the row, but not the monthly calendar.
        After(days: 1);
        Assert.Equal((3, 4, 0, 1), List());
        After(days: 2);
        // The row would show 2 without the missed day. The calendar has just four days, so it
        // stays at 4.
        Assert.Equal((3, 4, 0, 1), List());
    }

    [Fact]
    public void What_was_left_on_last_months_board_comes_by_mail()
    {
        List();
        // Leads from the first day of a month with 31 days into the next month, where both the
        // calendar and the row begin again.
        After(days: 31);
        Assert.Equal((0, 1, 0, 1), List());
        List<mail_info> letters = m_anna.Ask<sa_mail_list>(new cq_mail_list { Box_type = mail_box_type_e.mail, Count = 9 }).Mail_info_list;
        // Day 1 was open in the calendar and in the row, and two letters with 1000 each arrive.
        Assert.Equal([1000, 1000], letters.Select(letter => Assert.Single(letter.Reward_infos).Value));
    }

    /// <summary>Anna plays on two days, on the second at home and, after a journey east or west, two hours later once more; then on the third.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(-6)]
    public void A_new_time_zone_neither_counts_a_day_twice_nor_breaks_the_row(int hours)
    {
        // From noon, neither the two hours nor the change of zone leads to another date: 14:00 at
        // home is 15:00 one hour east and 8:00 six hours west.
        Clock.Advance(TimeSpan.FromHours(12));
        After(days: 10);
        // The 3 at the end counts this day and the two after it. The first day, on which nobody
        // asked for the list, isn't in it.
        List();
        After(days: 1);
        (int, int, int, int) home = List();
        Clock.Home = TimeZoneInfo.CreateCustomTimeZone("away", TimeSpan.FromHours(hours), "away", "away");
        Clock.Advance(TimeSpan.FromHours(2));
        ComeBack();
        (int, int, int, int) away = List();
        After(days: 1);
        // Compares two pairs at once: the list before the journey with the one after it, and the
        // fixed numbers with the list of the third day.
        Assert.Equal((home, (0, 3, 0, 3)), (away, List()));
    }

    [Fact]
    public void Time_played_counts_for_a_day_and_time_away_until_it_is_taken()
    {
        Assert.True(Rest().First_connection);
        Play(minutes: 9);
        // The first step needs 10 minutes, so 9 aren't enough.
        Assert.Equal(ResultCode_e.ATTENDANCE_NOT_EXIST_REWARD, m_anna.Refused<sa_play_time_reward_receive>(new cq_play_time_reward_receive()));
        Play(minutes: 21);
        long gold = Anna.Gold;
        // After 30 minutes the steps for 10 and 30 minutes are open. Each request takes one, the
        // lowest first, and a third request fails because the next step needs 60.
        foreach (int step in (int[])[1, 2])
            Assert.Equal(step, m_anna.Ask<sa_play_time_reward_receive>(new cq_play_time_reward_receive()).Receive_meta_id);
        Assert.Equal(gold + 2000, Anna.Gold);
        Assert.Equal(ResultCode_e.ATTENDANCE_NOT_EXIST_REWARD, m_anna.Refused<sa_play_time_reward_receive>(new cq_play_time_reward_receive()));

        Clock.Advance(TimeSpan.FromHours(2));
        ComeBack();
        // It is still the same day, so the steps and minutes remain, and the two hours away don't
        // count as played.
        Assert.Equal((2, 30), Played());
        // Two hours away bring 2 * 10 experience.
        Assert.Equal((20, false), (Rest().Receivable_exp, Rest().First_connection));
        After(days: 3);
        Assert.Equal((0, 0), Played());
        // Three days would bring far more, but BreakTimeExpMax limits it to 50.
        Assert.Equal(50, Rest().Receivable_exp);
        long learned = Anna.Exp;
        m_anna.Ask<sa_not_connected_time_reward_receive>(new cq_not_connected_time_reward_receive());
        Assert.Equal((learned + 50, 0), (Anna.Exp, Rest().Receivable_exp));
        Assert.Equal(ResultCode_e.ATTENDANCE_NOT_EXIST_REWARD,
            m_anna.Refused<sa_not_connected_time_reward_receive>(new cq_not_connected_time_reward_receive()));

        // Rewards for the play time that the player hasn't taken arrive by mail at the end of the day.
        Play(minutes: 10);
        After(days: 1);
        Assert.Equal((0, 0), Played());
        // Ten minutes reach only the first step, so one letter with one reward arrives.
        Assert.Equal(1000,
            Assert.Single(
                Assert.Single(m_anna.Ask<sa_mail_list>(new cq_mail_list { Box_type = mail_box_type_e.mail, Count = 9 }).Mail_info_list).Reward_infos).Value);
    }

    [Fact]
    public void What_a_day_of_playing_has_earned_and_nobody_took_comes_by_mail_once()
    {
        Play(minutes: 10);
        m_anna.Ask<sa_play_time_reward_receive>(new cq_play_time_reward_receive());
        // This makes 60 minutes. Step 1 is taken already, which leaves steps 2 and 3 for the mail,
        // 2000 together.
        Play(minutes: 50);
        After(days: 1);
        Assert.Equal((0, 0), Played());
        // A second change of day must not send the letter again.
        After(days: 1);
        List<mail_info> letters = m_anna.Ask<sa_mail_list>(new cq_mail_list { Box_type = mail_box_type_e.mail, Count = 9 }).Mail_info_list;
        Assert.Equal(2000, Assert.Single(letters).Reward_infos.Sum(reward => reward.Value));
    }

    [Fact]
    public void An_event_pays_while_it_runs_and_what_is_left_comes_by_mail()
    {
        List();
        Assert.Equal((0, 0), Party());
        After(days: 1);
        After(days: 1);
        // The event begins on the third day, so the days before it don't count.
        Assert.Equal((0, 1), Party());
        After(days: 1);
        cq_event_attendance_receive_reward take = new() { Attendance_type = (int)AttendanceType_e.AttendanceEvent };
        // Days three and four of the clock are the first two days of the event.
        Assert.Equal(2, m_anna.Ask<sa_event_attendance_receive_reward>(take).ReceiveCnt);
        Assert.Equal(ResultCode_e.ATTENDANCE_NOT_EXIST_REWARD, m_anna.Refused<sa_event_attendance_receive_reward>(take));
        After(days: 1);
        Assert.Equal((2, 3), Party());
        // The event is over by now, so its counts are 0 and a request is refused.
        After(days: 7);
        Assert.Equal((0, 0), Party());
        Assert.Equal(ResultCode_e.ATTENDANCE_NOT_EXIST_REWARD, m_anna.Refused<sa_event_attendance_receive_reward>(take));
    }

    [Fact]
    public void Hot_time_multiplies_monster_rewards()
    {
        zone_event[] hours = [.. m_anna.Ask<sa_hottime_events>(new cq_hottime_events()).Events];
        DateTime start = new(2026, 1, 1, 20, 0, 0);
        // The clock begins on a Thursday before 20:00, so the first date is the same evening and
        // the second is Saturday.
        Assert.Equal([start, start.AddDays(2)], hours.Select(hour => new DateTime(hour.Start_time)));
        Assert.All(hours,
            hour => Assert.Equal((RealmHost.Town, 300, TimeSpan.TicksPerHour), (hour.Zone_meta_id, hour.Reward_loop_count, hour.End_time - hour.Start_time)));
        // The first kill also completes a quest, which pays gold of its own.
        Hunt();
        Assert.Equal(0, Hunt());
        // Leads to about half past eight, within the hour from 20:00 to 21:00. One hour later the
        // bonus has ended.
        Clock.Advance(TimeSpan.FromHours(20.5));
        ComeBack();
        Assert.Equal(2 * 7, Hunt());
        Clock.Advance(TimeSpan.FromHours(1));
        ComeBack();
        Assert.Equal(0, Hunt());
        // Later that evening the list contains the next dates of both weekdays that have a bonus time.
        hours = [.. m_anna.Ask<sa_hottime_events>(new cq_hottime_events()).Events];
        // Thursday's hour has passed, so Saturday comes first and then Thursday of the next week.
        Assert.Equal([start.AddDays(2), start.AddDays(7)], hours.Select(hour => new DateTime(hour.Start_time)));
    }

    /// <summary>Reports a kill and returns the gold that it brings in addition to the usual reward.</summary>
    long Hunt()
    {
        long gold = Anna.Gold;
        // Reports the deed within the game itself, not through a message of the client. The player
        // must be logged in, because the deed needs the avatar.
        Game.Do(() => Game.ReportDeed(Game.PlayerOf(Anna)!.Avatar!, QuestCategory_e.Hunt, 300, 1));
        return Anna.Gold - gold;
    }

    (int Taken, int Waiting) Party()
    {
        sa_attendance_list list = m_anna.Ask<sa_attendance_list>(new cq_attendance_list());
        return (list.ReceiveEventCnt, list.ReceivableEventCnt);
    }

    (int Taken, int Waiting, int RowTaken, int RowWaiting) List()
    {
        sa_attendance_list list = m_anna.Ask<sa_attendance_list>(new cq_attendance_list());
        return (list.ReceiveCnt, list.ReceivableCnt, list.ReceiveContinueCnt, list.ReceivableContinueCnt);
    }

    int TakeMonth() => m_anna.Ask<sa_attendance_receive_reward>(new cq_attendance_receive_reward()).ReceiveCnt;

    ResultCode_e RefusedMonth() => m_anna.Refused<sa_attendance_receive_reward>(new cq_attendance_receive_reward());

    (int Step, int Minutes) Played()
    {
        sa_play_time_reward_info info = m_anna.Ask<sa_play_time_reward_info>(new cq_play_time_reward_info());
        return (info.Receive_meta_id, info.TodayPlayTime);
    }

    sa_not_connected_time_reward_info Rest() =>
        m_anna.Ask<sa_not_connected_time_reward_info>(new cq_not_connected_time_reward_info());

    /// <summary>Plays for this many minutes. The client asks for its play time once a minute.</summary>
    void Play(int minutes)
    {
        for (int i = 0; i < minutes; i++)
        {
            Clock.Advance(TimeSpan.FromMinutes(1));
            Played();
        }
    }

    /// <summary>
    /// Keeps the time of day. With more than one day, the player is absent on the days between.
    /// </summary>
    void After(int days)
    {
        Clock.Advance(TimeSpan.FromDays(days));
        ComeBack();
    }

    void ComeBack()
    {
        // The old connection is closed before the same player logs in again, and later requests
        // must use the new client.
        m_anna.Dispose();
        m_anna = Play("Anna", m_id);
    }

    static GameData World()
    {
        GameData tables = RealmHost.World();
        // Ids 1 to 4 are the calendar, 5 to 7 the row and 8 to 12 the event. The order of the
        // conditions matters, as each one only tests the upper end of its range.
        tables.With(Enumerable.Range(1, Month + Row + EventDays).Select(id => new attendance_data
        {
            Meta_id = id,
            AttendanceType = (int)(id <= Month ? AttendanceType_e.AttendanceMonth
                : id <= Month + Row ? AttendanceType_e.AttendanceConsecutively : AttendanceType_e.AttendanceEvent),
            Reward_meta_id = Gold,
        }));
        tables.With(
            Step(1, 10),
            Step(2, 30),
            Step(3, 60),
            new timeContactBreakTime_data { Meta_id = 1, Level = 9, BreakTimeExp = 10, BreakTimeExpMax = 50 },
            new event_data { Meta_id = 1, Event_type = (int)eventType_e.Attendance, Start_date = "2026-01-03 00:00", End_date = "2026-01-06 00:00" });
        // Takes over all tables and replaces only the hot times in the configuration.
        return new(tables)
        {
            Config = tables.Config with { HotTimes = [new(RealmHost.Town, [DayOfWeek.Thursday, DayOfWeek.Saturday], From: 20, Hours: 1, Reward: 300)] },
        };

        static timeContactKeep_data Step(int id, int minutes) => new() { Meta_id = id, Time = minutes, Reward_meta_id = Gold };
    }
}
