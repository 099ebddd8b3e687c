using Ardo.Realm.Bots;
using ardo_msg_minigame;
using funkyfunky_meta;
using minigame_meta;
using zone_meta;

namespace Ardo.Realm.MiniGames;

/// <summary>
/// The rhythm mini game: all players get the same random arrows. Each client rates its player's input and reports the result. The realm makes sure that nobody
/// scores twice in a round, or before the round's final beat.
/// </summary>
sealed class FunkyFunky : MiniGame
{
    const string Sides = "lr";

    // By bot difficulty: chance of a good round, and of a great one.
    static readonly (double Good, double Great)[] s_habits = [(0.45, 0.05), (0.5, 0.25), (0.4, 0.5)];

    /// <summary>Time from a round's first arrow to its final beat: three bars of three beats, at two beats a second.</summary>
    static readonly TimeSpan s_beat = TimeSpan.FromSeconds(4.5);

    /// <summary>How long before the beat a result is accepted, and how long after the beat the realm waits for the results of all players.</summary>
    static readonly TimeSpan s_early = TimeSpan.FromSeconds(0.3), s_late = TimeSpan.FromSeconds(2.5);

    readonly funkyfunky_data m_song;
    readonly noteGroup[] m_rounds;
    readonly funkyfunky_note[] m_notes;
    readonly RollbackSet<MiniGamePlayer> m_heard = [];

    /// <summary>Index of the last round in which each player has scored.</summary>
    readonly RollbackDictionary<MiniGamePlayer, int> m_told = [];
    int m_round = -1;
    bool m_isCounted = true;

    public FunkyFunky(GameServer server, zone_data zone, IReadOnlyList<Character> people, IReadOnlyList<Character> neighbours)
        : base(server, zone, people, neighbours)
    {
        m_song = server.Data.Find<funkyfunky_data>(server.Random.GetItems(Row.Funkyfunkys!.ToArray(), 1)[0].Funkyfunky_meta_id)
            ?? throw new InvalidDataException("There is no song to dance to.");
        m_rounds = [.. (m_song.NoteGroups ?? []).Where(group => group.State == state_e.Note)];
        m_notes = [.. m_rounds.Select(round => new funkyfunky_note { Note = new string(server.Random.GetItems<char>(Sides, round.Random_amount)) })];
    }

    /// <summary>Adds the points for the result that a player's client reports. The report of a slow client may arrive a little later.</summary>
    public void Press(Avatar avatar, MiniPointType_e point)
    {
        if (Step != Event_Zone_Step_e.Started || m_round < 0 || Of(avatar) is not { } miniGamePlayer)
            return;
        int round = Array.FindLastIndex(m_rounds, group => StartOf(group) + s_beat - s_early <= Passed);
        if (round > m_told.GetValueOrDefault(miniGamePlayer, -1))
        {
            m_told[miniGamePlayer] = round;
            miniGamePlayer.Points += Worth(point);
        }
        m_heard.Add(miniGamePlayer);
        if (Entrants.All(other => other.Bot is not null || !other.IsHere || m_heard.Contains(other)))
            Count();
    }

    protected override IBotAI CreateAI(MiniGamePlayer neighbour) => new Dancer();

    protected override void OnArrived(Avatar avatar)
    {
        avatar.Player.Send(new sn_minigame_funkyfunky_init_info { Funkyfunky_meta_id = m_song.Meta_id, Notes = [.. m_notes] });
        base.OnArrived(avatar);
    }

    protected override void OnTick()
    {
        base.OnTick();
        int next = m_round + 1;
        if (!m_isCounted && Passed > StartOf(m_rounds[m_round]) + s_beat + s_late)
            Count();
        if (next >= m_rounds.Length || Passed < StartOf(m_rounds[next]))
            return;
        (m_round, m_isCounted) = (next, false);
        m_heard.Clear();
    }

    /// <summary>Adds the bots' points and sends the ranking, once per round.</summary>
    void Count()
    {
        if (m_isCounted)
            return;
        m_isCounted = true;
        foreach (MiniGamePlayer neighbour in Entrants.Where(miniGamePlayer => miniGamePlayer.Bot is not null))
            neighbour.Points += Worth(Luck(neighbour.Bot!.Difficulty));
        TellRanks();
    }

    MiniPointType_e Luck(BotDifficulty botDifficulty)
    {
        (double good, double great) = s_habits[(int)botDifficulty];
        double luck = Server.Random.NextDouble();
        return luck < great ? MiniPointType_e.great : luck < great + good ? MiniPointType_e.good : MiniPointType_e.bad;
    }

    int Worth(MiniPointType_e point) => Row.Points?.Find(row => row.Point_type == point)?.Point_num ?? 0;

    static TimeSpan StartOf(noteGroup group) => TimeSpan.FromMilliseconds(group.Bgm_time);

    /// <summary>A bot that only stands in its place; the clients animate its dance.</summary>
    sealed class Dancer : IBotAI
    {
        public TimeSpan Think(Bot bot) => TimeSpan.FromMinutes(1);
    }
}
