using Ardo.Data;
using Ardo.Net;
using Ardo.Options;
using ardo_msg;

namespace Ardo.Content;

// The way out of a dungeon.
public sealed partial class DungeonManager
{
    static Dungeon Run => DataManager.Instance.Access<Dungeon>();

    public bool isDungeonTimeSpace() => Run.IsTimeSpace;

    /// <summary>Forgets the run and asks the server for the way out; the player waits for its answer.</summary>
    public void LeaveDungeon()
    {
        NetworkManager.Instance?.WaitFor(Id_e.sa_zone_leave);
        Reset();
        NetworkManager.Instance?.cq_zone_leave();
        SoundManager.Instance?.StopMainAudio(MainAudioType.UnitTarget);
    }

    public void Reset() => Run.Reset();
}
