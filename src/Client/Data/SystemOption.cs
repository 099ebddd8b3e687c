/*
 * Holds the player's options in memory, writes changes to the device and hands them to sound and
 * graphics. Initialize must run first, as it fills the states from StoredOptions and applies them;
 * until then they have their default values. The setters replace a whole option object and save
 * it, while SetSystemOptionFromServer merges in what the server keeps. Volumes live twice: as
 * percentages in SoundOptionState and as the fractions in use in two arrays, which ApplySound
 * refills.
 */
using System.Globalization;
using ardo_msg_define;
using Ardo.Options;
using static Ardo.Options.GraphicsQualityOption;

namespace Ardo.Data;

/// <summary>The options as they count now. The device keeps them, whoever plays.</summary>
public sealed class SystemOption : IData
{
    const string GRAPHICS_KEY = "eGraphicsOptionData";

    /// <summary>
    /// From lowest to highest; the place in this list plus 1 is the number kept in SelectGraphicQa,
    /// so the order matters.
    /// </summary>
    static readonly long[] s_Presets =
    [
        (long)EGraphicsOptionPreset.QUALITY_LOWEST, (long)EGraphicsOptionPreset.QUALITY_LOW, (long)EGraphicsOptionPreset.QUALITY_MIDDLE,
        (long)EGraphicsOptionPreset.QUALITY_HIGH, (long)EGraphicsOptionPreset.QUALITY_HIGHEST,
    ];

    /// <summary>
    /// Indexed by eSOUND_TYPE, as are the mutes; eEnd gives the size and is no valid index.
    /// </summary>
    readonly float[] m_fAudioVolumes = new float[(int)OptionDevice.eSOUND_TYPE.eEnd];
    readonly bool[] m_bAudioMutes = new bool[(int)OptionDevice.eSOUND_TYPE.eEnd];

    public GraphicOption GraphicOptionState { get; private set; } = new();

    public GameOption GameOptionState { get; private set; } = new();

    public InvitationOption InvitationOptionState { get; private set; } = new();

    public SoundOption SoundOptionState { get; private set; } = new();

    public AlarmOption AlarmOptionState { get; private set; } = new();

    /// <summary>Degrees; before the player has chosen, the first of the list.</summary>
    public int TargetAngle => OptionGame.TargetAngles.Contains(GameOptionState.TargetAngleValue) ? GameOptionState.TargetAngleValue : OptionGame.TargetAngles[0];

    public bool IsStaticVirtualPad => !GameOptionState.FloatingPad;

    public void Initialize()
    {
        // A stored SleepModeTime below the first entry of the list is read as an index: 2 becomes
        // the third entry. An index outside the list, or an entry of 0, gives the first entry
        // instead.
        GameOption game = StoredOptions.Load<GameOption>();
        // Older versions kept the place in the list instead of the seconds.
        if (game.SleepModeTime < OptionGame.SleepModeTimes[0]) game = game with { SleepModeTime = OptionGame.SleepModeTimes.ElementAtOrDefault(game.SleepModeTime) is var time and > 0 ? time : OptionGame.SleepModeTimes[0] };
        GameOptionState = game;
        InvitationOptionState = StoredOptions.Load<InvitationOption>();
        AlarmOptionState = StoredOptions.Load<AlarmOption>();
        SoundOptionState = StoredOptions.Load<SoundOption>();
        ApplySound();
        long graphics = LoadGraphics();
        // IndexOf gives -1 for a value that is no preset, so 0 means a mix of the player's own and
        // the stored SelectGraphicQa stays. QUALITY_MIDDLE, at index 2, gives 3.
        int preset = Array.IndexOf(s_Presets, graphics) + 1;
        GraphicOption graphic = StoredOptions.Load<GraphicOption>();
        // Calls Apply and not SetGraphicOption, because the latter would save a value that the
        // device chose as if the player had.
        Apply(graphic with { GraphicsOptionData = graphics, SelectGraphicQa = preset != 0 ? preset : graphic.SelectGraphicQa });
        MessageSender.Instance.StaticVirtualPad(IsStaticVirtualPad);
    }

    /// <summary>Sets a volume from 0 to 1 until the options are saved or loaded.</summary>
    public void SetVolume(OptionDevice.eSOUND_TYPE eType, float fVolume)
    {
        m_fAudioVolumes[(int)eType] = Math.Clamp(fVolume, 0, 1);
        SoundManager.Instance?.UpdateAudio();
    }

    public void SetMute(OptionDevice.eSOUND_TYPE eType, bool bMute)
    {
        // Like a volume set by SetVolume, this changes just the array; the next ApplySound puts
        // the stored value back.
        m_bAudioMutes[(int)eType] = bMute;
        SoundManager.Instance?.UpdateAudio();
    }

    public float GetAudioVolume(OptionDevice.eSOUND_TYPE eType) => m_fAudioVolumes[(int)eType];

    public bool GetAudioMute(OptionDevice.eSOUND_TYPE eType) => m_bAudioMutes[(int)eType];

    public void SetGraphicOption(GraphicOption option)
    {
        Apply(option);
        // The flags also get a key of their own, since Initialize takes them from there and
        // overrides those in the loaded option.
        Preferences.Set(GRAPHICS_KEY, option.GraphicsOptionData.ToString(CultureInfo.InvariantCulture));
        StoredOptions.Save(option);
    }

    public void SetGameOption(GameOption option)
    {
        GameOptionState = option;
        StoredOptions.Save(option);
    }

    public void SetSoundOption(SoundOption option)
    {
        SoundOptionState = option;
        StoredOptions.Save(option);
        // Must follow the assignment, as it reads SoundOptionState; it also replaces volumes tried
        // out with SetVolume.
        ApplySound();
    }

    public void SetDeviceOption(AlarmOption option)
    {
        AlarmOptionState = option;
        StoredOptions.Save(option);
    }

    /// <summary>Takes over what the server keeps for the character; an invitation that it doesn't know is open to all.</summary>
    public void SetSystemOptionFromServer(ClientOption option)
    {
        // The other game options stay as they are. AutoEquip comes from the device, not the
        // server, and is on when the device has no entry.
        GameOptionState = GameOptionState with { RecoveryHpPerCent = option.Use_recovery_gauge, AutoEquip = Preferences.GetInt("AutoEquipRecovery", 1) == 1 };
        // A new object, so each invitation comes from the server and nothing of the former state
        // remains.
        InvitationOptionState = new()
        {
            PartyInvitation = Known(option.Party_invitation),
            TimespaceInvitation = Known(option.Timespace_invitation),
            PvpInvitation = Known(option.Pvp_invitation),
            PetMatingInvitation = Known(option.Pet_mating_invitation),
            PetPlayingInvitation = Known(option.Pet_play_invitation),
            GuildInvitation = Known(option.Guild_invitation),
            GuildDisplayType = option.Guild_display,
        };
        StoredOptions.Save(InvitationOptionState);
    }

    static Invitation_e Known(Invitation_e invitation) => invitation is Invitation_e._BEGIN or Invitation_e._END ? Invitation_e.All : invitation;

    /// <summary>Without a choice, the device decides; that is not kept.</summary>
    static long LoadGraphics()
    {
        if (!Preferences.Has(GRAPHICS_KEY)) return (long)EGraphicsOptionPreset.QUALITY_HIGH;
        // Text that is no number gives 0, which is then applied like a stored choice.
        return long.TryParse(Preferences.GetString(GRAPHICS_KEY), CultureInfo.InvariantCulture, out long stored) ? stored : 0;
    }

    void ApplySound()
    {
        // Entry i of the levels goes to index i of the arrays, so their order must match
        // eSOUND_TYPE.
        SoundOption sound = SoundOptionState;
        (int Volume, bool Mute)[] levels = [(sound.MasterVolume, sound.MasterMute), (sound.EffectVolume, sound.EffectMute), (sound.VoiceVolume, sound.VoiceMute), (sound.BgmVolume, sound.BgmMute)];
        // Percent becomes a fraction: 50 gives 0.5, and a stored 120 is cut to 1.
        for (int i = 0; i < levels.Length; i++) (m_fAudioVolumes[i], m_bAudioMutes[i]) = (Math.Clamp(levels[i].Volume * 0.01f, 0, 1), levels[i].Mute);
        SoundManager.Instance?.UpdateAudio();
    }

    void Apply(GraphicOption option)
    {
        // The state is set before the quality calls, so that code which they reach sees the new
        // option.
        GraphicOptionState = option;
        GraphicsQualityOption.Instance.ChangeOption(option.GraphicsOptionData);
        SetFrameRateQuality(option.SelectTargetFrame);
        SetPlayerLimitCount(option.SelectPlayerLimitCount);
    }
}
