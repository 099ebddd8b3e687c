using Ardo.Net;
using Ardo.Options;
using ardo_msg;

namespace Ardo.Content;

// Leaving a dungeon.
public sealed partial class DungeonManager
{
    public bool isDungeonTimeSpace() => Run.IsTimeSpace;

    /// <summary>
    /// Called when the player has left the dungeon. While the result window is open, the camera stays off until the next zone is loaded, so that the old zone
    /// isn't visible behind the window.
    /// </summary>
    internal void Forget()
    {
        bool showsResult = pDungeonProcessor?.HidesGame == true;
        bool again = showsResult && bNestAutoPlay && Run.DungeonMeta is { } dungeon && ArdoEx.IsNestDungeon(dungeon.Type);
        Reset();
        if (again) bNestAutoPlay = true;
        ReleaseDungeonProcessor();
        if (showsResult) World.CameraHandler.Instance?.SetEnableCamera(false);
        SoundManager.Instance?.StopMainAudio(MainAudioType.UnitTarget);
    }

    /// <summary>Asks the server to end the run. The run ends on the client when the server's message arrives.</summary>
    public static void GiveupDungeon()
    {
        // The server answers with the result of the run if the player has already earned a reward.
        NetworkManager.Instance?.WaitFor(Id_e.sa_dungeon_cancel, Id_e.sa_dungeon_complete);
        Run.IsGiveUp = true;
        NetworkManager.Instance?.cn_dungeon_cancel();
    }

    /// <summary>Forgets an unanswered request to give up, so that the player still sees the result after a reconnect.</summary>
    void IReconnected.OnReconnectComplete() => Run.IsGiveUp = false;

    public void Reset()
    {
        Run.Reset();
        (DungeonState, DungeonEventState, IsShowBossEvent) = (default, default, false);
        m_dicDarkLairRewards.Clear();
        ForgetMembers();
    }
}
