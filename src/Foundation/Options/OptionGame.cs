using ardo_msg_define;
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using Ardo.Wire;

namespace Ardo.Options;

/// <summary>The gameplay page of the options window.</summary>
public sealed class OptionGame : OptionRoot
{
    public static readonly IReadOnlyList<int> SleepModeTimes = [.. Enum.GetValues<eSLEEP_MODE_TIME>().Select(time => (int)time)];

    public static readonly IReadOnlyList<int> TargetAngles = [.. Enum.GetValues<eTARGET_ANGLE>().Select(angle => (int)angle)];

    const int NO_ALLIANCE = 900986405, FIXED_KEYS = 85201;

    public AutoUseHp m_AutoUseHp = null!;
    public Toggle m_optionAutoEquipRecovery = null!, m_optionSleepMode = null!;

    /// <summary>Whether the automatic mode also does the local quests along the way.</summary>
    public Toggle m_optionLocalQuest = null!;
    public UIToggleGroup m_optionSleepModeTime = null!;

    /// <summary>
    /// From whom the player accepts each type of invitation: nobody, friends or everybody. In the order of <see cref="eOPTIONINVITATION_TYPE"/>.
    /// </summary>
    public List<UIToggleGroup> m_listInvitation = [];
    public UIToggleGroup m_optionTargetAngle = null!, m_optionDisplayGuildType = null!;
    public Toggle m_optionVirtulPad = null!;

    /// <summary>Toggles for the contents whose start is announced by a vibration, in the order of <see cref="eOPTIONVIBRATION_TYPE"/>.</summary>
    public List<Toggle> m_listVibration = [];
    public Button m_btnTargetAngle = null!, m_btnShowUnionHud = null!, m_btnKeys = null!;
    public GuidePopup m_guidePopup = null!;

    /// <summary>Names the keys that have no row in the list of keys.</summary>
    public Label m_lbFixedKeys = null!;

    public enum eOPTIONINVITATION_TYPE
    {
        ePartyInvitation,
        eTimespaceInvitation,
        ePvpInvitation,
        ePetMatingInvitation,
        ePetPlayingInvitation,
        eGuildInvitation,
    }

    public enum eOPTIONVIBRATION_TYPE
    {
        eNest,
        eTimeSpace,
        eColosseum,
    }

    /// <summary>Seconds without input until sleep mode starts.</summary>
    public enum eSLEEP_MODE_TIME
    {
        eSleepOne = 60,
        eSleepFive = 300,
        eSleepTen = 600,
    }

    /// <summary>The angle in degrees within which an attack looks for a target when the player uses the virtual pad.</summary>
    public enum eTARGET_ANGLE
    {
        e20 = 20,
        e45 = 45,
        e90 = 90,
        e120 = 120,
        e180 = 180,
        e360 = 360,
    }

    public override SystemOptionUI.eSYSTEM_OPTION Tab => SystemOptionUI.eSYSTEM_OPTION.eGame;

    static SystemOption Chosen => DataManager.Instance.Access<SystemOption>();

    /// <summary>The options as the page shows them; options without a control keep their values.</summary>
    GameOption Shown => Chosen.GameOptionState with
    {
        RecoveryHpPerCent = m_AutoUseHp.GetPerCent(),
        AutoEquip = m_optionAutoEquipRecovery.Value,
        SleepMode = m_optionSleepMode.Value,
        SleepModeTime = SleepModeTimes[TabOf(m_optionSleepModeTime)],
        AutoLocalQuest = !m_optionLocalQuest.Value,
        TargetAngleValue = TargetAngles[TabOf(m_optionTargetAngle)],
        StaticVirtualPad = m_optionVirtulPad.Value,
        NestVibration = m_listVibration[(int)eOPTIONVIBRATION_TYPE.eNest].Value,
        TimeSpaceVibration = m_listVibration[(int)eOPTIONVIBRATION_TYPE.eTimeSpace].Value,
        ColosseumVibration = m_listVibration[(int)eOPTIONVIBRATION_TYPE.eColosseum].Value,
    };

    InvitationOption ShownCompany => new()
    {
        PartyInvitation = Asked(eOPTIONINVITATION_TYPE.ePartyInvitation),
        TimespaceInvitation = Asked(eOPTIONINVITATION_TYPE.eTimespaceInvitation),
        PvpInvitation = Asked(eOPTIONINVITATION_TYPE.ePvpInvitation),
        PetMatingInvitation = Asked(eOPTIONINVITATION_TYPE.ePetMatingInvitation),
        PetPlayingInvitation = Asked(eOPTIONINVITATION_TYPE.ePetPlayingInvitation),
        GuildInvitation = Asked(eOPTIONINVITATION_TYPE.eGuildInvitation),
        GuildDisplayType = (guild_display_type)TabOf(m_optionDisplayGuildType),
    };

    public override void Initialize()
    {
        m_AutoUseHp.Initialize();
        m_guidePopup.Initialize();
        m_btnTargetAngle.Clicked.Add(() => m_guidePopup.Open(0));
        m_btnShowUnionHud.Clicked.Add(() => m_guidePopup.Open(1));
        m_btnKeys.Clicked.Add(() => m_guidePopup.Open(2));
        m_optionDisplayGuildType.SetEvent(UpdateShowUnionToggle);
        SetOption();
    }

    public override void SetOption()
    {
        m_AutoUseHp.SetAutoHpPerCent(Chosen.RecoveryHpPerCent);
        m_optionAutoEquipRecovery.Value = Chosen.AutoEquipRecovery;
        m_optionSleepMode.Value = Chosen.SleepMode;
        Show(m_optionSleepModeTime, PlaceOf(SleepModeTimes, Chosen.SleepModeTime));
        m_optionLocalQuest.Value = !Chosen.IsLocalQuestSkip;
        Show(m_optionTargetAngle, PlaceOf(TargetAngles, Chosen.TargetAngle));
        m_optionVirtulPad.Value = Chosen.IsStaticVirtualPad;
        bool[] calls = [Chosen.NestVibration, Chosen.TimeSpaceVibration, Chosen.ColosseumVibration];
        for (int i = 0; i < calls.Length; i++) m_listVibration[i].Value = calls[i];
        SetCompany(Chosen.InvitationOptionState);
        m_lbFixedKeys.Text = LocalizeText.Translation(FIXED_KEYS, string.Join(", ", ((string[])["W", "A", "S", "D"]).Select(Input.CapOf)), Input.CapOf("G"));
    }

    public bool CheckChangeOption() => Shown != Chosen.GameOptionState || ShownCompany != Chosen.InvitationOptionState;

    public override void SaveOption()
    {
        m_guidePopup.SelfClose();
        if (!CheckChangeOption()) return;
        Chosen.SetGameOption(Shown);
        MessageSender.Instance.StaticVirtualPad(Chosen.IsStaticVirtualPad);
        Chosen.SetInvitationOption(ShownCompany); // don't wait for the server's answer: the player may quit at once
        Tell(ShownCompany);
    }

    public override bool Back()
    {
        bool explains = m_guidePopup.m_objSelf.Active;
        m_guidePopup.SelfClose();
        return explains;
    }

    /// <summary>Sends the invitation options to the server. It stores them per character, whereas the player's choice applies to the whole account.</summary>
    public static void TellServer()
    {
        if (Chosen.HasInvitationOption) Tell(Chosen.InvitationOptionState);
    }

    static void Tell(InvitationOption company) =>
        NetworkManager.Instance?.cq_update_client_option(Chosen.RecoveryHpPerCent, true, false, false, company.PartyInvitation, company.TimespaceInvitation,
            company.PvpInvitation,
            company.PetMatingInvitation, company.PetPlayingInvitation, company.GuildDisplayType, company.GuildInvitation);

    /// <summary>Refuses the choice to show alliance names if the character isn't in a guild, since only guilds have alliances.</summary>
    void UpdateShowUnionToggle(int index, bool on)
    {
        if (!on || index == (int)guild_display_type.guild) return;
        if (DataManager.Instance.Player?.GetData64(SyncVar.UNIT_GUILD_DB_ID1) > 0) return;
        InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(NO_ALLIANCE));
        Show(m_optionDisplayGuildType, (int)guild_display_type.guild);
    }

    Invitation_e Asked(eOPTIONINVITATION_TYPE type) => (Invitation_e)(TabOf(m_listInvitation[(int)type]) + 1);

    void SetCompany(InvitationOption company)
    {
        Invitation_e[] wanted =
        [
            company.PartyInvitation, company.TimespaceInvitation, company.PvpInvitation, company.PetMatingInvitation, company.PetPlayingInvitation,
            company.GuildInvitation,
        ];
        for (int i = 0; i < wanted.Length; i++) Show(m_listInvitation[i], (int)wanted[i] - 1);
        Show(m_optionDisplayGuildType, (int)company.GuildDisplayType);
    }

    /// <summary>Explains options whose names aren't clear enough.</summary>
    public sealed class GuidePopup
    {
        public Node m_objSelf = null!;
        public List<Node> m_objGuides = [];
        public Button m_btnClose = null!;

        public void Open(int index)
        {
            for (int i = 0; i < m_objGuides.Count; i++) m_objGuides[i].Active = i == index;
            m_objSelf.Active = true;
        }

        public void SelfClose() => m_objSelf.Active = false;

        internal void Initialize() => m_btnClose.Clicked.Add(SelfClose);
    }

    /// <summary>Sets the percentage of health below which potions are used automatically.</summary>
    public sealed class AutoUseHp
    {
        const float STEP = 0.1f;

        public Button m_btnPercentUp = null!, m_btnPercentDown = null!;
        public Slider m_sliderTrumb = null!;
        public Label m_lbPerCent = null!;

        public int GetPerCent() => (int)((m_sliderTrumb.Value * 100) + 0.5f);

        public void SetAutoHpPerCent(int percent)
        {
            m_sliderTrumb.Value = percent * 0.01f;
            OnChangeSlider();
        }

        internal void Initialize()
        {
            m_btnPercentUp.Clicked.Add(() => m_sliderTrumb.Value += STEP);
            m_btnPercentDown.Clicked.Add(() => m_sliderTrumb.Value -= STEP);
            m_sliderTrumb.Changed.Add(OnChangeSlider);
        }

        void OnChangeSlider() => m_lbPerCent.Text = $"{GetPerCent()}%";
    }
}
