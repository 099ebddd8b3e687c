using Ardo.Realm.Bots;

namespace Ardo.Realm.Rankings;

/// <summary>
/// Snapshots of all characters. Only the snapshots of online players and of bots have to be updated, so the rankings stay fast with thousands of offline
/// characters.
/// </summary>
sealed class RankSnapshots(GameServer server, IReadOnlyList<IRankBoard> boards)
{
    readonly RollbackDictionary<long, RankSnapshot> m_all = [];
    readonly RollbackObject<State> m_state = new();

    public IReadOnlyDictionary<long, RankSnapshot> At(Season season)
    {
        if (!m_state.Value.IsOpen)
            Open(season);
        // Bots take part in every season, and earn points every day.
        if (m_state.Value.Noted != (season.Number, season.Days))
        {
            m_state.Value.Noted = (season.Number, season.Days);
            foreach (Character neighbour in server.Get<BotCharacters>().All)
                Note(neighbour, season);
        }
        foreach (Player player in server.Players)
            Note(player, season);
        return m_all;
    }

    public void Note(Player player, Season season)
    {
        if (player.Session?.Character is { } character)
            Note(character, season);
    }

    public void Remove(Character character) => m_all.Remove(character.Id);

    public void Note(Character character, Season season)
    {
        RankSnapshot now = Take(character, season);
        if (m_state.Value.IsOpen)
            m_all[character.Id] = now;
    }

    /// <summary>Updates a character's guild, which may also change while the character is offline.</summary>
    public void UpdateGuild(Character character)
    {
        RankSnapshotState own = character.Get<RankSnapshotState>();
        if (own.Last is null)
            return;
        own.Last = own.Last with { Guild = character.Get<Guilds.GuildMembership>().Guild };
        if (m_all.ContainsKey(character.Id))
            m_all[character.Id] = own.Last;
    }

    RankSnapshot Take(Character character, Season season)
    {
        RankSnapshot now = new(character.Name, character.MetaId, character.Level, season.Number,
            boards.ToDictionary(board => board.Type, board => (board.PointsOf(character, season), board.FinePointsOf(character))),
            character.Get<Guilds.GuildMembership>().Guild);
        character.Get<RankSnapshotState>().Last = now;
        return now;
    }

    void Open(Season season)
    {
        m_state.Value.IsOpen = true;
        foreach ((long id, RankSnapshotState own) in server.Accounts.All<RankSnapshotState>().Where(own => own.Value.Last?.Season <= season.Number))
            m_all[id] = own.Last!;
        // Characters who have never been saved with a snapshot get one now, and those whose snapshot was made while the clock was ahead.
        foreach (long id in server.Accounts.OwnersOf<Character>().Where(id => !m_all.ContainsKey(id)))
        {
            if (server.Accounts.FindCharacter(id) is { } character)
                m_all[id] = Take(character, season);
        }
    }

    sealed class State
    {
        /// <summary>Whether the saved snapshots are loaded, which happens when they are first needed.</summary>
        public bool IsOpen { get; set; }

        /// <summary>The day on which the bots' snapshots were last updated.</summary>
        public (int Season, int Days) Noted { get; set; }
    }
}
