using Ardo.Realm.Bots;
using Ardo.Realm.Rankings;
using rank_meta;

namespace Ardo.Realm.Dungeons;

/// <summary>Who has gathered the most points in one kind of dungeons.</summary>
abstract class DungeonBoard(GameServer server) : PermanentBoard(server)
{
    // Somebody who goes down every other evening has about so many.
    const int NeighbourShare = 45;

    // What a neighbour's run brings.
    const int NeighbourRun = 80;

    const int FirstLevel = 15;

    /// <summary>The level from which on neighbours go there.</summary>
    protected virtual int Opens => FirstLevel;

    /// <summary>How often somebody has been through.</summary>
    public override long FinePointsOf(Character character) =>
        BotCharacters.IsBot(character) ? PointsOf(character, default) / NeighbourRun : character.Get<DungeonLog>().Runs.GetValueOrDefault(Type);

    public override long PointsOf(Character character, Season season) =>
        BotCharacters.IsBot(character) ? character.Level < Opens ? 0 : (character.Level - FirstLevel + 1) * (NeighbourShare + (character.Id % 9 * 5))
            : character.Get<DungeonLog>().Points.GetValueOrDefault(Type);
}

/// <summary>The Abyss.</summary>
sealed class AbyssBoard(GameServer server) : DungeonBoard(server)
{
    public override rank_type_e Type => rank_type_e.abyss;
}

/// <summary>The Nest.</summary>
sealed class NestBoard(GameServer server) : DungeonBoard(server)
{
    public override rank_type_e Type => rank_type_e.nest;

    public override bool CountsRuns => true;
}

/// <summary>The Inferno.</summary>
sealed class HellBoard(GameServer server) : DungeonBoard(server)
{
    public override rank_type_e Type => rank_type_e.hell;

    public override bool CountsRuns => true;
}

/// <summary>The great rehearsals.</summary>
sealed class RehearsalBoard(GameServer server) : DungeonBoard(server)
{
    public override rank_type_e Type => rank_type_e.specialwyrmhold;

    public override bool CountsRuns => true;

    protected override int Opens => 20;
}
