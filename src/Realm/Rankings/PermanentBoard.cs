using rank_meta;

namespace Ardo.Realm.Rankings;

/// <summary>Base class of the rankings without seasons. They contain all characters, including bots.</summary>
abstract class PermanentBoard(GameServer server) : IRankBoard
{
    public abstract rank_type_e Type { get; }

    public rank_second_type_e SecondType => rank_second_type_e.JOB_ALL;

    public bool IsSeasonal => false;

    protected GameServer Server => server;

    public abstract long PointsOf(Character character, Season season);

    public virtual bool CountsRuns => false;

    public virtual long FinePointsOf(Character character) => 0;
}
