namespace Ardo.Core;

/// <summary>Settings for test scenes and developer tools.</summary>
public sealed class Developer
{
    public GAME_MODE GameMode = GAME_MODE.LIVE;
    public int Zone = 21401001;
    public int PcModel = 10101;
    public int PcHead = 81120001;
    public int PcBody = 81130001;
    public int PcBoots = 81140001;
    public int PcMainWeapon = 81100001;
    public int PcWing;
    public int PcSkillMetaID = 10001001;
    public eOption UseEffect = eOption.eAllOn;
    public bool UseSoundEffect = true;
    public bool UseJoystick;
    public bool MuteSystemVolume;
    public bool ShowCrashCollider;
    public eOption ShowNameTag = eOption.eAllOn;
    public bool ShowMapDrawGizmos;
    public bool ShowUnitRadius;
    public bool ShowTrigger;
    public bool ObjectPoolingCheck;
    public bool ShowObstacleCollider;
    public bool ShowPreviewArtEvent;
    public float MoveStopOffset = 0.07f;
    public int CheatSpiritGauge = 10000;
    public bool PacketLogger;
    public string PacketLoggerIP = "0.0.0.0";
    public ushort PacketLoggerPort = 33300;
    public float FadeInOutSensitivity = 2;
    public bool DoNotUseSleepMode;
    public bool ShowSoundBound;
    public bool LoadAllActionMeta;

    /// <summary>Returns a developer command in the format that the server expects, such as "_additem(1001,5)".</summary>
    public static string MakeCommandParams(string name, IEnumerable<object> args) => $"_{name}({string.Join(",", args)})";

    /// <summary>Game mode. Modes below LIVE enable development features.</summary>
    public enum GAME_MODE
    {
        TEST,
        DEV,
        NORMAL,
        LIVE,
    }

    /// <summary>For which characters something is shown: none, only the player's own, or all.</summary>
    public enum eOption
    {
        eAllOff,
        eMyOn,
        eAllOn,
    }
}
