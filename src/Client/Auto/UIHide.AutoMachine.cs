namespace Ardo.Auto;

/// <summary>Settings for unattended play: which steps the game does without the player, and whether the world is drawn.</summary>
public sealed partial class UIHide : Component
{
    /// <summary>The steps that the game can do without the player's input.</summary>
    public enum AutoMachineType
    {
        Quest = 0,
        Skip = 1,
        Reward = 2,
        Equip = 3,
        Revival = 4,
        Mission = 5,
    }

    /// <summary>Whether tutorial guides close as soon as they open.</summary>
    public static bool SkipTutorial { get; set; }

    /// <summary>Switches all kinds of unattended play on or off, except missions.</summary>
    public static void SetAutoQuest(bool option)
    {
        AutoMachineType[] types = [AutoMachineType.Quest, AutoMachineType.Skip, AutoMachineType.Reward, AutoMachineType.Equip, AutoMachineType.Revival];
        foreach (AutoMachineType type in types) AutoMachine.Instance.SetAuto(type, option);
        SkipTutorial = option;
    }

    /// <summary>One observable switch for each <see cref="AutoMachineType"/>; all are off at first.</summary>
    public sealed class AutoMachine : Singleton<AutoMachine>
    {
        readonly Observable<bool>[] m_IsAutoList = [.. Enum.GetValues<AutoMachineType>().Select(_ => new Observable<bool>(false))];

        public void SetAuto(AutoMachineType type, bool isAuto) => GetAutoReactiveProperty(type)?.Value = isAuto;

        public bool GetAuto(AutoMachineType type) => GetAutoReactiveProperty(type)?.Value == true;

        public Observable<bool>? GetAutoReactiveProperty(AutoMachineType type) => m_IsAutoList.ElementAtOrDefault((int)type);
    }
}
