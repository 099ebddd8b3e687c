using Ardo.Realm.Rankings;
using Ardo.Realm.Social;
using rank_meta;

namespace Ardo.Realm.Dungeons;

/// <summary>Who has gathered the most points in one kind of dungeons.</summary>
internal abstract class DungeonBoard(GameServer server) : RealmBoard(server)
{
    // Somebody who goes down every other evening has about so many.
    private const int NeighbourShare = 45;

    public override long PointsOf(Character character, Season season) =>
        Neighbours.Is(character) ? Math.Max(0, character.Level - 14) * (NeighbourShare + (character.Id % 9 * 5)) : character.Of<DungeonLog>().Points.GetValueOrDefault(Type);
}

/// <summary>The Abyss.</summary>
internal sealed class AbyssBoard(GameServer server) : DungeonBoard(server)
{
    public override rank_type_e Type => rank_type_e.abyss;
}

/// <summary>The Nest.</summary>
internal sealed class NestBoard(GameServer server) : DungeonBoard(server)
{
    public override rank_type_e Type => rank_type_e.nest;
}

/// <summary>The Inferno.</summary>
internal sealed class HellBoard(GameServer server) : DungeonBoard(server)
{
    public override rank_type_e Type => rank_type_e.hell;
}
