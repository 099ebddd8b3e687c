/*
 * Shows the stored game options in toggles and a slider, and writes them back when the page is
 * saved. SetOption fills the page from SystemOption; Shown reads it back as a record, and
 * comparing that with the stored record tells whether anything changed. SaveOption stores a change
 * first and then informs the server.
 */
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;

namespace Ardo.Options;

/// <summary>The page of the options for playing.</summary>
public sealed class OptionGame : OptionRoot
{
    /// <summary>
    /// The toggle group's index points into this list, so its buttons must stand in ascending order
    /// of seconds: index 1 gives 300.
    /// </summary>
    public static readonly IReadOnlyList<int> SleepModeTimes = [.. Enum.GetValues<eSLEEP_MODE_TIME>().Select(time => (int)time)];

    public static readonly IReadOnlyList<int> TargetAngles = [.. Enum.GetValues<eTARGET_ANGLE>().Select(angle => (int)angle)];

    public AutoUseHp m_AutoUseHp = null!;
    public Toggle m_optionAutoEquipRecovery = null!, m_optionSleepMode = null!;

    /// <summary>On means that the character stops for quests by the way.</summary>
    public Toggle m_optionLocalQuest = null!;
    public UIToggleGroup m_optionSleepModeTime = null!;

    /// <summary>Seconds without a touch before the game sleeps.</summary>
    public enum eSLEEP_MODE_TIME
    {
        eSleepOne = 60,
        eSleepFive = 300,
        eSleepTen = 600,
    }

    /// <summary>Degrees in which the pad looks for an enemy.</summary>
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

    /// <summary>As the page shows it; what it doesn't show stays.</summary>
    GameOption Shown => Chosen.GameOptionState with
    {
        RecoveryHpPerCent = m_AutoUseHp.GetPerCent(),
        AutoEquip = m_optionAutoEquipRecovery.Value,
        SleepMode = m_optionSleepMode.Value,
        SleepModeTime = SleepModeTimes[Math.Max(0, m_optionSleepModeTime.SelectedIndex)],
        AutoLocalQuest = !m_optionLocalQuest.Value,
    };

    /// <summary>
    /// Adds handlers to the buttons and the slider, so a second call would make one press move two
    /// steps.
    /// </summary>
    public override void Initialize()
    {
        m_AutoUseHp.Initialize();
        SetOption();
    }

    public override void SetOption()
    {
        m_AutoUseHp.SetAutoHpPerCent(Chosen.RecoveryHpPerCent);
        m_optionAutoEquipRecovery.Value = Chosen.AutoEquipRecovery;
        m_optionSleepMode.Value = Chosen.SleepMode;
        // A stored time that isn't in the list gives -1, which becomes 0 and so shows the first
        // choice, 60 seconds.
        m_optionSleepModeTime.Check(Math.Max(0, SleepModeTimes.ToList().IndexOf(Chosen.SleepModeTime)), bUseEvent: false);
        // The toggle shows the opposite of the stored value; Shown turns it round again, and both
        // must change together.
        m_optionLocalQuest.Value = !Chosen.IsLocalQuestSkip;
    }

    /// <summary>
    /// Records compare by value, and Shown starts as a copy of the stored one, so only options on
    /// this page can differ.
    /// </summary>
    public bool CheckChangeOption() => Shown != Chosen.GameOptionState;

    public override void SaveOption()
    {
        if (!CheckChangeOption()) return;
        // Must come before the request, which reads the health share back from the stored options.
        // The invitation choices are sent along as they stand.
        Chosen.SetGameOption(Shown);
        InvitationOption company = Chosen.InvitationOptionState;
        NetworkManager.Instance?.cq_update_client_option(Chosen.RecoveryHpPerCent, true, false, false, company.PartyInvitation, company.TimespaceInvitation, company.PvpInvitation,
            company.PetMatingInvitation, company.PetPlayingInvitation, company.GuildDisplayType, company.GuildInvitation);
    }

    /// <summary>The share of health below which a draught is drunk without being asked for.</summary>
    public sealed class AutoUseHp
    {
        const float STEP = 0.1f;

        public Button m_btnPercentUp = null!, m_btnPercentDown = null!;
        public Slider m_sliderTrumb = null!;
        public Label m_lbPerCent = null!;

        /// <summary>
        /// Adding a half before the cut rounds to the nearest whole: 0.296 becomes 30.1 and then
        /// 30, not 29.
        /// </summary>
        public int GetPerCent() => (int)((m_sliderTrumb.Value * 100) + 0.5f);

        public void SetAutoHpPerCent(int percent)
        {
            m_sliderTrumb.Value = percent * 0.01f;
            // Writes the label directly, so it is right even if setting the slider raises no
            // change.
            OnChangeSlider();
        }

        internal void Initialize()
        {
            // The buttons move only the slider, by ten points (50% to 60%); its Changed event then
            // renews the label.
            m_btnPercentUp.Clicked.Add(() => m_sliderTrumb.Value += STEP);
            m_btnPercentDown.Clicked.Add(() => m_sliderTrumb.Value -= STEP);
            m_sliderTrumb.Changed.Add(OnChangeSlider);
        }

        void OnChangeSlider() => m_lbPerCent.Text = $"{GetPerCent()}%";
    }
}
