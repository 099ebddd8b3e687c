/*
 * Loads options into the fields of this class, passes them on to the systems that use them, and
 * saves them again. The graphics flags take a path of their own: they are stored under
 * GRAPHICS_KEY, and a device without that key gets a preset chosen by platform and memory.
 * LoadGraphics merges these flags into the other graphics options and hands the result to Apply,
 * which changes the running client but saves nothing.
 */
using System.Globalization;
using Ardo.Platform;
using Ardo.Options;
using static Ardo.Options.GraphicsQualityOption;

namespace Ardo.Data;

// Saves the options in the device's preferences and loads them.
public sealed partial class SystemOption
{
    internal const string GRAPHICS_KEY = "eGraphicsOptionData", FRAMES_KEY = "eFrame2";

    /// <summary>
    /// Inclusive limit: a phone with 799 MB gets the lowest preset, one with 800 MB the high one.
    /// Other devices get the high one whatever their memory.
    /// </summary>
    const int LITTLE_MEMORY_MB = 799;

    public static void SaveGraphicOption(GraphicOption option)
    {
        // Stored as text because the flags are a long; GetGraphicOptionData parses them with the
        // same culture.
        Preferences.Set(GRAPHICS_KEY, option.GraphicsOptionData.ToString(CultureInfo.InvariantCulture));
        StoredOptions.Save(option);
    }

    public static void SaveGameOption(GameOption option) => StoredOptions.Save(option);

    public static void SaveSoundOption(SoundOption option) => StoredOptions.Save(option);

    public static void SaveDeviceOption(DeviceOption option)
    {
        NotificationService messages = ServiceManager.Instance.GetServiceProvider().GetNotification();

        // A device without a saved choice receives all push messages, so the first choice must be sent even if it equals the default.
        if (!IsKept("ePushAlaram", option.PushAlaram)) messages.SetPushEnable(ePushType.Ad, option.PushAlaram);
        if (!IsKept("eNightAlaram", option.NightAlaram)) messages.SetPushEnable(ePushType.Night, option.NightAlaram);
        // Saving comes last because IsKept has to compare with the previously stored choice.
        StoredOptions.Save(option);
    }

    /// <summary>Returns the default graphics preset of a device.</summary>
    internal static EGraphicsOptionPreset PresetFor(bool isPhone, int memoryMb) =>
        isPhone && memoryMb <= LITTLE_MEMORY_MB ? EGraphicsOptionPreset.QUALITY_LOWEST : EGraphicsOptionPreset.QUALITY_HIGH;

    /// <summary>
    /// Reads as Has and ((stored &gt; 0) == value). With 1 stored and value false, the result is
    /// false and the change is sent; a missing key also gives false.
    /// </summary>
    static bool IsKept(string key, bool value) => Preferences.Has(key) && Preferences.GetInt(key) > 0 == value;

    static long GetGraphicOptionData()
    {
        // A missing key selects the device's preset, whereas text that isn't a number gives 0.
        long flags = !Preferences.Has(GRAPHICS_KEY) ? ChooseForDevice()
            : long.TryParse(Preferences.GetString(GRAPHICS_KEY), CultureInfo.InvariantCulture, out long stored) ? stored : 0;
        GraphicsQualityOption.Instance.ChangePresetOption(flags);
        return flags;
    }

    static long ChooseForDevice()
    {
        Service.Log($"System info - mem : {Device.MemoryMb}mb, pCount: {Device.Processors}, "
            + $"pFrequency : {Device.ProcessorMhz}, pType : {Device.ProcessorName}");
        Service.Log($"graphic info - mem : {Device.GraphicsMemoryMb}mb, shaderLv : 33, graphic api ver : OpenGL");
        return (long)PresetFor(OperatingSystem.IsAndroid() || OperatingSystem.IsIOS(), Device.MemoryMb);
    }

    void LoadGame()
    {
        m_GameOption = StoredOptions.Load<GameOption>();

        // Converts the value of older versions, which saved an index into this list instead of the seconds.
        IReadOnlyList<int> times = OptionGame.SleepModeTimes;
        // An index outside the list yields 0, which Math.Max raises to the first entry. The result
        // is thus at least times[0] and won't be taken for an index again.
        if (SleepModeTime < times[0])
            m_GameOption = m_GameOption with { SleepModeTime = Math.Max(times.ElementAtOrDefault(SleepModeTime), times[0]) };
        IPlayerInput.Instance?.SetSleepModeOption();
        MessageSender.Instance.StaticVirtualPad(IsStaticVirtualPad);
    }

    void LoadGraphics()
    {
        long flags = GetGraphicOptionData();
        GraphicOption graphic = StoredOptions.Load<GraphicOption>();
        // The flags from GRAPHICS_KEY override those in the loaded record. A level above 0 derived
        // from them also replaces the saved level; otherwise the saved one stays.
        Apply(graphic with { GraphicsOptionData = flags, SelectGraphicQa = LevelOf(flags) is > 0 and var level ? level : graphic.SelectGraphicQa });
    }

    void Apply(GraphicOption option)
    {
        // Assigned before the message, so that a receiver reading UseShadow gets the new value.
        m_GraphicOption = option;
        MessageSender.Instance.SystemShadows();
        GraphicsQualityOption.Instance.ChangeOption(option.GraphicsOptionData);
        SetFrameRateQuality(option.SelectTargetFrame);
        SetPlayerLimitCount(option.SelectPlayerLimitCount);
    }
}
