using Ardo.Data;

namespace Ardo.Options;

/// <summary>The page of the options for sounds; what is changed here is heard at once.</summary>
public sealed class OptionDevice : OptionRoot
{
    /// <summary>A row for each kind of sound, in their order.</summary>
    public List<GameSound> m_listSound = [];

    /// <summary>What one wants to be told; messages that come while the game doesn't run have no switch, as nobody sends any.</summary>
    public List<Toggle> m_listAlaram = [];

    /// <summary>What has a volume of its own.</summary>
    public enum eSOUND_TYPE
    {
        eMaster = 0,
        eEffect = 1,
        eVoice = 2,
        eBgm = 3,
        eEnd = 4,
    }

    public override SystemOptionUI.eSYSTEM_OPTION Tab => SystemOptionUI.eSYSTEM_OPTION.eDevice;

    static SystemOption Chosen => DataManager.Instance.Access<SystemOption>();

    public override void Initialize()
    {
        for (int i = 0; i < m_listSound.Count; i++) m_listSound[i].Initialize((eSOUND_TYPE)i);
        ShowAlarms();
        foreach (Toggle alarm in m_listAlaram) alarm.Changed.Add(OnChangeAlarm);
    }

    public override void SetOption()
    {
        m_listSound.ForEach(static row => row.SetOption());
        ShowAlarms();
    }

    public override void SaveOption() => Chosen.SetSoundOption(Chosen.SoundOptionState);

    void ShowAlarms()
    {
        bool[] chosen = [Chosen.NoticeAlaram, Chosen.SystemAlaram];
        for (int i = 0; i < m_listAlaram.Count; i++) m_listAlaram[i].Set(chosen[i], notify: false);
    }

    void OnChangeAlarm() => Chosen.SetDeviceOption(Chosen.DeviceOptionState with { NoticeAlarm = m_listAlaram[0].Value, SystemAlaram = m_listAlaram[1].Value });

    /// <summary>The volume of one kind of sound.</summary>
    public sealed class GameSound
    {
        const float STEP = 0.01f;

        public Button m_btnPercentUp = null!, m_btnPercentDown = null!;
        public Slider m_sliderTrumb = null!;
        public Label m_lbPerCent = null!;
        public Toggle m_tgMute = null!;

        eSOUND_TYPE m_eSoundType;

        public int GetPerCent() => (int)MathF.Round(m_sliderTrumb.Value * 100);

        internal void Initialize(eSOUND_TYPE type)
        {
            m_eSoundType = type;
            // First, since a control tells its value when it starts.
            SetOption();
            m_btnPercentUp.Clicked.Add(() => m_sliderTrumb.Value += STEP);
            m_btnPercentDown.Clicked.Add(() => m_sliderTrumb.Value -= STEP);
            m_sliderTrumb.Changed.Add(OnChangeSlider);
            m_tgMute.Changed.Add(OnChangeMute);
        }

        internal void SetOption()
        {
            m_sliderTrumb.Value = Chosen.GetAudioVolume(m_eSoundType);
            m_tgMute.Value = Chosen.GetAudioMute(m_eSoundType);
            m_lbPerCent.Text = $"{GetPerCent()}";
        }

        void OnChangeSlider()
        {
            m_lbPerCent.Text = $"{GetPerCent()}";
            Chosen.SetVolume(m_eSoundType, m_sliderTrumb.Value);
        }

        void OnChangeMute() => Chosen.SetMute(m_eSoundType, m_tgMute.Value);
    }
}
