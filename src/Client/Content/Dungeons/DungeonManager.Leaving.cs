using Ardo.Net;
using Ardo.Options;
using ardo_msg;

namespace Ardo.Content;

// The way out of a dungeon.
public sealed partial class DungeonManager
{
    public bool isDungeonTimeSpace() => Run.IsTimeSpace;

    /// <summary>Forgets the run and asks the server for the way out; the player waits for its answer.</summary>
    public void LeaveDungeon()
    {
        NetworkManager.Instance?.WaitFor(Id_e.sa_zone_leave);
        Reset();
        ReleaseDungeonProcessor();
        NetworkManager.Instance?.cq_zone_leave();
        SoundManager.Instance?.StopMainAudio(MainAudioType.UnitTarget);
    }

    /// <summary>Ends the run; the server says when it is over.</summary>
    public static void GiveupDungeon()
    {
        NetworkManager.Instance?.WaitFor(Id_e.sa_dungeon_cancel);
        Run.IsGiveUp = true;
        NetworkManager.Instance?.cn_dungeon_cancel();
    }

    public void Reset()
    {
        Run.Reset();
        (DungeonState, DungeonEventState, IsShowBossEvent) = (default, default, false);
        m_dicDarkLairRewards.Clear();
        ForgetMembers();
    }
}
