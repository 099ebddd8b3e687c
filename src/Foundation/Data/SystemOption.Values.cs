using ardo_define;
using ardo_msg_define;
using Ardo.Options;

namespace Ardo.Data;

// Read access to the options for the rest of the client.
public sealed partial class SystemOption
{
    bool m_bShowMovie;

    // On a desktop computer, keyboard control is on from the start.
    bool m_bUseJoystick = !OperatingSystem.IsAndroid() && !OperatingSystem.IsIOS();
    bool m_bUseSoundEffect = true;

    public GraphicOption GraphicOptionState => m_GraphicOption;

    public GameOption GameOptionState => m_GameOption;

    public InvitationOption InvitationOptionState
    {
        get
        {
            if (m_Company.Owner == Owner) return m_Company.Option;
            if (Owner != "") StoredOptions.HandOver<InvitationOption>(Owner);
            return (m_Company = (Owner, StoredOptions.Load<InvitationOption>(Owner))).Option;
        }
    }

    /// <summary>
    /// Whether invitation options are saved for the current account. Reads <see cref="InvitationOptionState"/> first, since that moves options that were saved
    /// for the whole device to the account.
    /// </summary>
    public bool HasInvitationOption => InvitationOptionState is not null && Preferences.Has(nameof(InvitationOption.PartyInvitation) + Owner);

    public SoundOption SoundOptionState => m_SoundOption;

    public DeviceOption DeviceOptionState => m_DeviceOption;

    public OPTION_STATE UseAllEffect => m_GraphicOption.SelectAllEffectState;

    public OPTION_STATE UseColosseumEffect => m_GraphicOption.SelectColosseumEffectState;

    public OPTION_STATE UseTimeSpaceEffect => m_GraphicOption.SelectTimeSpaceEffectState;

    public OPTION_STATE UseRaidEffect => m_GraphicOption.SelectRaidEffectState;

    public OPTION_STATE UseShadow => m_GraphicOption.SelectShadowState;

    /// <summary>Percentage of health below which potions are used automatically.</summary>
    public int RecoveryHpPerCent => m_GameOption.RecoveryHpPerCent;

    public bool AutoEquipRecovery => m_GameOption.AutoEquip;

    public bool SleepMode => m_GameOption.SleepMode;

    /// <summary>Seconds without input until sleep mode starts.</summary>
    public int SleepModeTime => m_GameOption.SleepModeTime;

    public bool IsLocalQuestSkip => m_GameOption.AutoLocalQuest;

    /// <summary>The angle in degrees within which an attack looks for a target; the first choice if the saved value isn't valid.</summary>
    public int TargetAngle =>
        OptionGame.TargetAngles.Contains(m_GameOption.TargetAngleValue) ? m_GameOption.TargetAngleValue : OptionGame.TargetAngles[0];

    public bool IsStaticVirtualPad => m_GameOption.StaticVirtualPad;

    public bool NestVibration => m_GameOption.NestVibration;

    public bool TimeSpaceVibration => m_GameOption.TimeSpaceVibration;

    public bool ColosseumVibration => m_GameOption.ColosseumVibration;

    // Invitation settings as tab indices of the options window: 0 nobody, 1 friends, 2 everybody.
    public int PartyInvitation => TabOf(InvitationOptionState.PartyInvitation);

    public int TimespaceInvitation => TabOf(InvitationOptionState.TimespaceInvitation);

    public int PvPInvitation => TabOf(InvitationOptionState.PvpInvitation);

    public int PetMatingInvitation => TabOf(InvitationOptionState.PetMatingInvitation);

    public int PetPlayingInvitation => TabOf(InvitationOptionState.PetPlayingInvitation);

    public int GuildInvitation => TabOf(InvitationOptionState.GuildInvitation);

    /// <summary>Whether the names of guilds or those of alliances are shown above other players.</summary>
    public guild_display_type GuildDisplayType => InvitationOptionState.GuildDisplayType;

    /// <summary>Cut-scene switch of the developer tools. The game itself doesn't use it.</summary>
    public bool IsShowMovie => m_bShowMovie;

    /// <summary>Whether the player steers with a controller or the keyboard; not saved.</summary>
    public bool IsUseJoyStick => m_bUseJoystick;

    /// <summary>Whether sounds of the world and of cut-scenes are played; not saved.</summary>
    public bool IsUseSoundEffect => m_bUseSoundEffect;

    public bool NoticeAlaram => m_DeviceOption.NoticeAlarm;

    public bool SystemAlaram => m_DeviceOption.SystemAlaram;

    public bool PushAlaram => m_DeviceOption.PushAlaram;

    public bool NightAlaram => m_DeviceOption.NightAlaram;

    public void SetShowMovie(bool bShow) => m_bShowMovie = bShow;

    public void SetUseJoyStick(bool bUse) => m_bUseJoystick = bUse;

    public void SetUseSoundEffect(bool bUse) => m_bUseSoundEffect = bUse;

    /// <summary>Returns whose skill effects are shown in the current zone; eEnd outside of any zone.</summary>
    public static OPTION_STATE GetCurrentEffectState()
    {
        if (DataManager.Instance.Known<Data.World>()?.ZoneMetaData is not { } zone) return OPTION_STATE.eEnd;
        SystemOption options = DataManager.Instance.Access<SystemOption>();
        OPTION_STATE wanted = options.GetEffectState(zone.Type);
        return wanted == OPTION_STATE.eAllOff && options.Previews > 0 ? OPTION_STATE.eMyOn : wanted;
    }

    /// <summary>The number of open skill previews. While there is one, the player's own effects are shown even if all effects are switched off.</summary>
    public int Previews { get; set; }

    OPTION_STATE GetEffectState(AreaType_e zone)
    {
        return zone switch
        {
            AreaType_e.GuildWar or AreaType_e.TerritoryWar => UseRaidEffect,
            AreaType_e.Dungeon => UseTimeSpaceEffect,
            AreaType_e.Colosseum => UseColosseumEffect,
            _ => UseAllEffect,
        };
    }

    static int TabOf(Invitation_e invitation) => (int)invitation - 1;
}
