using rank_meta;

namespace Ardo.Realm.Rankings;

/// <summary>Ranks characters by level; at the same level, by experience.</summary>
sealed class LevelBoard(GameServer server) : PermanentBoard(server)
{
    public override rank_type_e Type => rank_type_e.level;

    public override long PointsOf(Character character, Season season) => character.Level;

    public override long FinePointsOf(Character character) => character.Exp;
}
