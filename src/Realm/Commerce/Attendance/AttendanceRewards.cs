using ardo_msg_define;
using ardo_msg_event;
using attendance_meta;

namespace Ardo.Realm.Commerce;

/// <summary>Rewards for each day on which a character is online. There is a board for the month, one for consecutive days, and one for each event.</summary>
public sealed class AttendanceRewards(GameServer server) : IFeature
{
    /// <summary>Boards that exist only during an event.</summary>
    static readonly AttendanceType_e[] s_events = [AttendanceType_e.AttendanceEvent, AttendanceType_e.AttendanceReturnEvent,
        AttendanceType_e.AttendanceJumpingCharacterEvent];

    Calendar Calendar => server.Calendar;

    public void Register(RequestHandlers handlers)
    {
        handlers.On<cq_attendance_list>((player, _) => Tell(player));
        handlers.On<cq_attendance_receive_reward>((player, _) =>
            Take(player, AttendanceType_e.AttendanceMonth, taken => new sa_attendance_receive_reward { ReceiveCnt = taken }));
        handlers.On<cq_continue_attendance_receive_reward>((player, _) =>
            Take(player, AttendanceType_e.AttendanceConsecutively, taken => new sa_continue_attendance_receive_reward { ReceiveCnt = taken }));
        handlers.On<cq_event_attendance_receive_reward>((player, request) =>
        {
            if (s_events.Contains((AttendanceType_e)request.Attendance_type))
                Take(player, (AttendanceType_e)request.Attendance_type,
                    taken => new sa_event_attendance_receive_reward { Attendance_type = request.Attendance_type, ReceiveCnt = taken });
            else
                player.Refuse<sa_event_attendance_receive_reward>(ResultCode_e.ATTENDANCE_NOT_EXIST_REWARD);
        });
    }

    internal void Tell(Player player)
    {
        Character character = player.Session!.Character!;
        CountDay(character);
        AttendanceProgress month = CardOf(character, AttendanceType_e.AttendanceMonth), row = CardOf(character, AttendanceType_e.AttendanceConsecutively);
        AttendanceProgress[] events = [.. s_events.Select(type => CardOf(character, type))];
        player.Send(new sa_attendance_list
        {
            ReceiveCnt = (short)month.Taken, ReceivableCnt = Waiting(month), ReceiveContinueCnt = (short)row.Taken, ReceivableContinueCnt = Waiting(row),
            ReceiveEventCnt = (short)events[0].Taken, ReceivableEventCnt = Waiting(events[0]),
            Receive_return_event_cnt = (short)events[1].Taken, Receivable_return_event_cnt = Waiting(events[1]),
            Receive_jumping_event_cnt = (short)events[2].Taken, Receivable_jumping_event_cnt = Waiting(events[2]),
        });
    }

    /// <summary>Hands out the rewards of all earned days.</summary>
    void Take<T>(Player player, AttendanceType_e type, Func<short, T> make) where T : Schema.Record, new()
    {
        Character character = player.Session!.Character!;
        CountDay(character);
        AttendanceProgress card = CardOf(character, type);
        if (player.Avatar is null || card.Taken >= card.Earned)
        {
            player.Refuse<T>(ResultCode_e.ATTENDANCE_NOT_EXIST_REWARD);
            return;
        }
        attendance_data[] days = Left(type, card);
        GetItemPlace_e from = type switch
        {
            AttendanceType_e.AttendanceMonth => GetItemPlace_e.GetItemPlace_ATTENDANCE,
            AttendanceType_e.AttendanceConsecutively => GetItemPlace_e.GetItemPlace_ATTENDANCE_CONTINUE,
            _ => GetItemPlace_e.GetItemPlace_ATTENDANCE_EVENT,
        };
        card.Taken = card.Earned;
        foreach (attendance_data day in days)
            Rewards.Give(player.Avatar, day.Reward_meta_id, server, from);
        player.Send(make((short)card.Taken));
    }

    /// <summary>
    /// Counts the current day on all boards. A board is reset when its month or event has ended. The board for consecutive days is also reset when it is full
    /// or a day was missed.
    /// </summary>
    void CountDay(Character character)
    {
        AttendanceState book = character.Get<AttendanceState>();
        DateTime today = Calendar.Today;
        // Next can lie too far ahead: by hours after a change of the time zone, or by days if the system clock was wrong when Next was set. In the latter case,
        // Next is computed from the time at which the clock was corrected.
        if (book.Next > Calendar.Tomorrow)
            book.Next = book.Next < Calendar.Tomorrow.AddDays(1) ? Calendar.Tomorrow : Calendar.DayAfter(server.Clock.PutBack, 1);
        if (book.Before?.Next > server.Now)
            Restore(character, book, book.Before);
        bool isNew = today >= book.Next;
        // In another time zone the day begins at another time, so a few hours don't count as a missed day.
        bool hasMissed = today - book.Next > TimeSpan.FromHours(20);
        if (hasMissed && book.Day != default)
        {
            book.Before = new()
            {
                Day = book.Day, Next = today, Rounds = new(book.Rounds),
                Cards = book.Cards.ToDictionary(card => card.Key, card => new AttendanceProgress { Earned = card.Value.Earned, Taken = card.Value.Earned }),
            };
        }
        foreach (AttendanceType_e type in s_events)
        {
            int round = RoundOf(character, type);
            bool begins = round != book.Rounds.GetValueOrDefault(type, type == AttendanceType_e.AttendanceEvent ? book.Event : 0);
            if (begins)
                Renew(character, type);
            book.Rounds[type] = round;
            if (round != 0 && (isNew || begins))
                Earn(character, type);
        }
        if (!isNew)
            return;
        if (book.Day != default && Calendar.MonthOf(today) != Calendar.MonthOf(book.Day))
            Renew(character, AttendanceType_e.AttendanceMonth);
        if (hasMissed || CardOf(character, AttendanceType_e.AttendanceConsecutively).Earned >= Days(AttendanceType_e.AttendanceConsecutively).Length)
            Renew(character, AttendanceType_e.AttendanceConsecutively);
        (book.Day, book.Next) = (today, Calendar.Tomorrow);
        Earn(character, AttendanceType_e.AttendanceMonth);
        Earn(character, AttendanceType_e.AttendanceConsecutively);
    }

    /// <summary>
    /// Goes on with the boards that were reset because the clock was ahead. Their uncollected rewards were mailed then. The rewards of that evening take the
    /// place of those for one day.
    /// </summary>
    void Restore(Character character, AttendanceState book, AttendanceState before)
    {
        // A board that wasn't reset has more days now than before.
        foreach ((AttendanceType_e type, AttendanceProgress card) in before.Cards.Where(card => card.Value.Earned > CardOf(character, card.Key).Earned))
        {
            Renew(character, type);
            book.Cards[type] = card;
            if (before.Rounds.TryGetValue(type, out int round))
                book.Rounds[type] = round;
        }
        DateTime next = Calendar.DayAfter(before.Day, 2);
        (book.Day, book.Next, book.Before) = (before.Day, next > Calendar.Today ? next : Calendar.Today, null);
    }

    void Earn(Character character, AttendanceType_e type)
    {
        AttendanceProgress card = CardOf(character, type);
        card.Earned = Math.Min(card.Earned + 1, Days(type).Length);
    }

    /// <summary>Returns the id of the event that a board belongs to; 0 if there is none. The board is reset when the id changes.</summary>
    int RoundOf(Character character, AttendanceType_e type) => type switch
    {
        AttendanceType_e.AttendanceEvent => server.Get<LiveEvents>().Running(eventType_e.Attendance)?.Meta_id ?? 0,
        AttendanceType_e.AttendanceReturnEvent => server.Get<ReturningPlayers>().RoundOf(character),
        _ => server.Get<CharacterJumps>().WasRaised(character) ? server.Get<LiveEvents>().Running(eventType_e.Attendance_Jumping)?.Meta_id ?? 0 : 0,
    };

    /// <summary>Resets a board. Rewards that weren't collected are sent by mail.</summary>
    void Renew(Character character, AttendanceType_e type)
    {
        foreach (IGrouping<int, attendance_data> days in Left(type, CardOf(character, type)).GroupBy(day => day.MailFormId))
            RolledReward.Roll(character, server, days.Select(day => day.Reward_meta_id)).Send(character, server, days.Key);
        character.Get<AttendanceState>().Cards[type] = new();
    }

    attendance_data[] Left(AttendanceType_e type, AttendanceProgress card) => [.. Days(type).Take(card.Earned).Skip(card.Taken)];

    attendance_data[] Days(AttendanceType_e type) => [.. server.Data.Rows<attendance_data>().Values.Where(row => row.AttendanceType == (int)type)];

    static AttendanceProgress CardOf(Character character, AttendanceType_e type)
    {
        Dictionary<AttendanceType_e, AttendanceProgress> cards = character.Get<AttendanceState>().Cards;
        return cards.TryGetValue(type, out AttendanceProgress? card) ? card : cards[type] = new();
    }

    // The client shows a reward as available for any value except 0.
    static short Waiting(AttendanceProgress card) => (short)(card.Earned > card.Taken ? card.Earned : 0);
}
