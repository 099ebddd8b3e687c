using Ardo.Realm.Bots;
using Ardo.Realm.Rankings;
using rank_meta;

namespace Ardo.Realm.Dungeons;

/// <summary>A permanent ranking for the points in a type of dungeon.</summary>
abstract class DungeonBoard(GameServer server) : PermanentBoard(server)
{
    // Base points of a bot for each level from FirstLevel on.
    const int NeighbourShare = 45;

    // Average points of a bot for a completed dungeon, from which the number of its completed dungeons is computed.
    const int NeighbourRun = 80;

    const int FirstLevel = 15;

    /// <summary>The level at which bots start to take part.</summary>
    protected virtual int Opens => FirstLevel;

    /// <summary>Returns the number of completed dungeons, which decides between characters with equal points.</summary>
    public override long FinePointsOf(Character character) =>
        BotCharacters.IsBot(character) ? PointsOf(character, default) / NeighbourRun : character.Get<DungeonLog>().Runs.GetValueOrDefault(Type);

    public override long PointsOf(Character character, Season season) =>
        BotCharacters.IsBot(character) ? character.Level < Opens ? 0 : (character.Level - FirstLevel + 1) * (NeighbourShare + (character.Id % 9 * 5))
            : character.Get<DungeonLog>().Points.GetValueOrDefault(Type);
}

sealed class AbyssBoard(GameServer server) : DungeonBoard(server)
{
    public override rank_type_e Type => rank_type_e.abyss;
}

sealed class NestBoard(GameServer server) : DungeonBoard(server)
{
    public override rank_type_e Type => rank_type_e.nest;

    public override bool CountsRuns => true;
}

sealed class HellBoard(GameServer server) : DungeonBoard(server)
{
    public override rank_type_e Type => rank_type_e.hell;

    public override bool CountsRuns => true;
}

/// <summary>The ranking for the special Wyrmhold dungeons.</summary>
sealed class RehearsalBoard(GameServer server) : DungeonBoard(server)
{
    public override rank_type_e Type => rank_type_e.specialwyrmhold;

    public override bool CountsRuns => true;

    protected override int Opens => 20;
}
