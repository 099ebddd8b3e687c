namespace Ardo.Auto;

/// <summary>The panel that lets the game play by itself.</summary>
public sealed partial class UIHide : Component
{
    /// <summary>What the game does by itself.</summary>
    public enum AutoMachineType
    {
        Quest = 0,
        Skip = 1,
        Reward = 2,
        Equip = 3,
        Revival = 4,
        Mission = 5,
    }

    /// <summary>Guides close at once.</summary>
    public static bool SkipTutorial { get; set; }

    /// <summary>Switches everything on or off that it takes to play without a hand; missions are left alone.</summary>
    public static void SetAutoQuest(bool option)
    {
        AutoMachineType[] types = [AutoMachineType.Quest, AutoMachineType.Skip, AutoMachineType.Reward, AutoMachineType.Equip, AutoMachineType.Revival];
        foreach (AutoMachineType type in types) AutoMachine.Instance.SetAuto(type, option);
        SkipTutorial = option;
    }

    /// <summary>A switch for each thing that the game can do by itself; all are off at first.</summary>
    public sealed class AutoMachine : Singleton<AutoMachine>
    {
        readonly Observable<bool>[] m_IsAutoList = [.. Enum.GetValues<AutoMachineType>().Select(_ => new Observable<bool>(false))];

        public void SetAuto(AutoMachineType type, bool isAuto) => GetAutoReactiveProperty(type)?.Value = isAuto;

        public bool GetAuto(AutoMachineType type) => GetAutoReactiveProperty(type)?.Value == true;

        public Observable<bool>? GetAutoReactiveProperty(AutoMachineType type) => m_IsAutoList.ElementAtOrDefault((int)type);
    }
}
