using Ardo.Data;

namespace Ardo.Options;

/// <summary>The sound page of the options window. Changes are applied at once.</summary>
public sealed class OptionDevice : OptionRoot
{
    /// <summary>One row per sound type, in enum order.</summary>
    public List<GameSound> m_listSound = [];

    /// <summary>Toggles for notifications. There are none for push messages, because no server sends any.</summary>
    public List<Toggle> m_listAlaram = [];

    /// <summary>Sound types with a volume of their own.</summary>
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

    /// <summary>The volume controls of a sound type.</summary>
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
            // Set the values before subscribing, since each control reports its value when it starts.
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
