/*
 * Holds each group of options as a record that is replaced as a whole when something changes.
 * Initialize loads the records, and the Set...Option methods replace one and save it. Volumes
 * exist twice: as fractions in arrays for playback and as percentages in the sound record for
 * saving. Invitation options are cached together with their account's key suffix, so the getter
 * reloads them when the account changes.
 */
using ardo_msg_define;
using Ardo.Options;

namespace Ardo.Data;

/// <summary>The current values of all options. They are saved per device; only the invitation options are saved per account.</summary>
public sealed partial class SystemOption : IData
{
    readonly float[] m_fAudioVolumes = new float[(int)OptionDevice.eSOUND_TYPE.eEnd];
    readonly bool[] m_bAudioMutes = new bool[(int)OptionDevice.eSOUND_TYPE.eEnd];

    GraphicOption m_GraphicOption = new();
    GameOption m_GameOption = new();
    (string? Owner, InvitationOption Option) m_Company;
    SoundOption m_SoundOption = new();
    DeviceOption m_DeviceOption = new();

    public void Initialize()
    {
        LoadGame();
        // The default owner is null, which equals no account's suffix, not even the empty one
        // before login. The next read of InvitationOptionState therefore loads from storage.
        m_Company = default;
        m_DeviceOption = StoredOptions.Load<DeviceOption>();
        m_SoundOption = StoredOptions.Load<SoundOption>();
        LoadGraphics();
        // Works on m_SoundOption, so it must follow the loading of that record.
        InitializeAudio();
    }

    /// <summary>Applies the loaded volumes.</summary>
    public void InitializeAudio()
    {
        SoundOption sound = m_SoundOption;
        (int Volume, bool Mute)[] levels =
        [
            (sound.MasterVolume, sound.MasterMute), (sound.EffectVolume, sound.EffectMute),
            (sound.VoiceVolume, sound.VoiceMute), (sound.BgmVolume, sound.BgmMute),
        ];
        // The position in levels is used as the eSOUND_TYPE index, so both must keep the same
        // order. A saved volume of 75 becomes 0.75; results outside 0 to 1 are clamped.
        for (int i = 0; i < levels.Length; i++)
            (m_fAudioVolumes[i], m_bAudioMutes[i]) = (Math.Clamp(levels[i].Volume * 0.01f, 0, 1), levels[i].Mute);
        SoundManager.Instance?.UpdateAudio();
    }

    /// <summary>Sets a volume from 0 to 1; it isn't saved before <see cref="SetSoundOption"/>.</summary>
    public void SetVolume(OptionDevice.eSOUND_TYPE eType, float fVolume)
    {
        m_fAudioVolumes[(int)eType] = Math.Clamp(fVolume, 0, 1);
        // The record takes whole percents: 0.756 is saved as 76, while the array keeps 0.756 until
        // the volumes are next loaded.
        m_SoundOption = m_SoundOption.WithVolume(eType, (int)MathF.Round(fVolume * 100));
        SoundManager.Instance?.UpdateAudio();
    }

    public void SetMute(OptionDevice.eSOUND_TYPE eType, bool bMute)
    {
        // Like SetVolume, this takes effect at once but saves nothing.
        m_bAudioMutes[(int)eType] = bMute;
        m_SoundOption = m_SoundOption.WithMute(eType, bMute);
        SoundManager.Instance?.UpdateAudio();
    }

    /// <summary>
    /// Returns the type's own level; the master volume isn't multiplied in.
    /// </summary>
    public float GetAudioVolume(OptionDevice.eSOUND_TYPE eType) => m_fAudioVolumes[(int)eType];

    public bool GetAudioMute(OptionDevice.eSOUND_TYPE eType) => m_bAudioMutes[(int)eType];

    public void SetGraphicOption(GraphicOption option)
    {
        Apply(option);
        SaveGraphicOption(option);
    }

    /// <summary>
    /// Stores and saves only; unlike LoadGame, it doesn't notify the player input or the virtual
    /// pad.
    /// </summary>
    public void SetGameOption(GameOption option) => SaveGameOption(m_GameOption = option);

    /// <summary>Saves the volumes. They have been applied already while the player moved the sliders.</summary>
    public void SetSoundOption(SoundOption option) => SaveSoundOption(m_SoundOption = option);

    public void SetInvitationOption(InvitationOption option)
    {
        // Must be read before m_Company is replaced, or the comparison below would find no
        // difference. The read also moves options saved for the whole device to the account before
        // the new ones are saved.
        guild_display_type shown = GuildDisplayType;
        m_Company = (Owner, option);
        StoredOptions.Save(option, Owner);
        if (shown != option.GuildDisplayType) MessageSender.Instance.SystemOptionTold(false, true);
    }

    public void SetDeviceOption(DeviceOption option)
    {
        m_DeviceOption = option;
        SaveDeviceOption(option);
    }

    /// <summary>Takes over the options that the server stores for all devices of the account.</summary>
    public void SetSystemOptionFromServer(ClientOption option)
    {
        // This switch comes from the device's preferences, not from the server's data; without a
        // saved value it is on.
        bool autoEquip = Preferences.GetInt("AutoEquipRecovery", 1) == 1;
        // Changes only the values in memory, whereas the invitation options below are also saved.
        m_GameOption = m_GameOption with { RecoveryHpPerCent = option.Use_recovery_gauge, AutoEquip = autoEquip };
        SetInvitationOption(new()
        {
            PartyInvitation = Known(option.Party_invitation),
            TimespaceInvitation = Known(option.Timespace_invitation),
            PvpInvitation = Known(option.Pvp_invitation),
            PetMatingInvitation = Known(option.Pet_mating_invitation),
            PetPlayingInvitation = Known(option.Pet_play_invitation),
            GuildInvitation = Known(option.Guild_invitation),
            GuildDisplayType = option.Guild_display,
        });
        // Sent last, so that receivers find the new options in place.
        MessageSender.Instance.SystemOptionTold(autoEquip, false);
    }

    /// <summary>Suffix of the account's keys in the preferences; empty before login.</summary>
    static string Owner => DataManager.Instance.Access<Account>().p_UserGuid is not 0 and var account ? $" {account}" : "";

    /// <summary>
    /// The enum's two boundary markers are no real choices and become All; other values pass
    /// unchanged.
    /// </summary>
    static Invitation_e Known(Invitation_e invitation) =>
        invitation is Invitation_e._BEGIN or Invitation_e._END ? Invitation_e.All : invitation;
}
