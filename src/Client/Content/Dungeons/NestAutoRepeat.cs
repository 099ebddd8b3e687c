using Ardo.Data;
using Ardo.Runs;

namespace Ardo.Content;

/// <summary>Repeats the last nest automatically, as long as the player can enter it.</summary>
sealed class NestAutoRepeat : IRunAutoRepeat
{
    public bool Begin()
    {
        DungeonManager dungeons = DungeonManager.Instance;
        // The nest is repeated only after the player has returned to a field or town. A search that has begun goes on in the next zone and after a reconnect.
        if (!dungeons.bNestAutoPlay || !DataManager.Instance.Access<Data.World>().IsFieldOrTown || DataManager.Instance.Access<Party>().Search is not null)
            return false;
        if (dungeons.ChkAndPlayAutoNest()) return true;
        return dungeons.bNestAutoPlay = false;
    }
}
