using Ardo.Net;
using Ardo.Options;
using ardo_msg;

namespace Ardo.Content;

// The way out of a dungeon.
public sealed partial class DungeonManager
{
    public bool isDungeonTimeSpace() => Run.IsTimeSpace;

    /// <summary>The player has left. Until the next zone stands, nothing is seen of this one behind its result.</summary>
    internal void Forget()
    {
        bool showsResult = pDungeonProcessor?.HidesGame == true;
        Reset();
        ReleaseDungeonProcessor();
        if (showsResult) World.CameraHandler.Instance?.SetEnableCamera(false);
        SoundManager.Instance?.StopMainAudio(MainAudioType.UnitTarget);
    }

    /// <summary>Ends the run; the server says when it is over.</summary>
    public static void GiveupDungeon()
    {
        // A run that has brought something by then ends with its result instead.
        NetworkManager.Instance?.WaitFor(Id_e.sa_dungeon_cancel, Id_e.sa_dungeon_complete);
        Run.IsGiveUp = true;
        NetworkManager.Instance?.cn_dungeon_cancel();
    }

    /// <summary>What had no answer is void: he may still want to see the end.</summary>
    void IReconnected.OnReconnectComplete() => Run.IsGiveUp = false;

    public void Reset()
    {
        Run.Reset();
        (DungeonState, DungeonEventState, IsShowBossEvent) = (default, default, false);
        m_dicDarkLairRewards.Clear();
        ForgetMembers();
    }
}
