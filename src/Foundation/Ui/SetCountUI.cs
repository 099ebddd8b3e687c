namespace Ardo.Ui;

/// <summary>Lets the player choose a quantity with buttons for less, more and the maximum, and with a slider if the template has one.</summary>
public sealed class SetCountUI : Component
{
    public Button? m_btnDecrease, m_btnIncrease, m_btnMax;
    public Label? m_labelNowCount;

    /// <summary>Has a step for each possible quantity.</summary>
    public Slider? m_slider;

    /// <summary>Raised when the quantity has changed.</summary>
    public Signal Changed { get; } = new();

    int m_nMaxCount;
    int m_nNowCount = 1;
    bool m_bShowing;

    /// <summary>Sets the maximum and resets the quantity to 1.</summary>
    public void Initialzie(int nMaxCount)
    {
        m_nMaxCount = nMaxCount;
        SetCount(1);
    }

    public void SetCount(int nCount)
    {
        m_nNowCount = Math.Min(Math.Max(nCount, 1), Math.Max(m_nMaxCount, 0));
        m_labelNowCount?.Text = $"{m_nNowCount}";
        if (m_btnDecrease is not null && m_btnIncrease is not null) StepButtons.Show(m_btnDecrease, m_btnIncrease, m_nNowCount, 1, m_nMaxCount);
        if (m_slider is not null)
        {
            m_bShowing = true;
            m_slider.Steps = m_nMaxCount;
            m_slider.Value = m_nMaxCount > 1 ? (m_nNowCount - 1f) / (m_nMaxCount - 1) : 1;
            m_bShowing = false;
        }
        Changed.Invoke();
    }

    public int GetNowCount() => m_nNowCount;

    protected override void Start()
    {
        m_btnDecrease?.Clicked.Add(() => SetCount(m_nNowCount - 1));
        m_btnIncrease?.Clicked.Add(() => SetCount(m_nNowCount + 1));
        m_btnMax?.Clicked.Add(() => SetCount(m_nMaxCount));
        m_slider?.Changed.Add(() =>
        {
            if (!m_bShowing) SetCount(1 + (int)MathF.Round(m_slider.Value * (m_nMaxCount - 1)));
        });
    }
}
