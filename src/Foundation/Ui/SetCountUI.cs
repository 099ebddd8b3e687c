namespace Ardo.Ui;

/// <summary>Lets the player choose a quantity with buttons for less, more and the maximum, and with a slider if the template has one.</summary>
public sealed class SetCountUI : Component
{
    public Button? m_btnDecrease, m_btnIncrease, m_btnMax;
    public Label? m_labelNowCount;

    /// <summary>Has a step for each possible quantity.</summary>
    public Slider? m_slider;

    /// <summary>The lowest quantity; the buttons for less and more choose its multiples.</summary>
    public int Step { get; set; } = 1;

    /// <summary>Raised when the quantity or the maximum has been set.</summary>
    public Signal Changed { get; } = new();

    int m_nMaxCount;
    int m_nNowCount = 1;

    /// <summary>Sets the maximum and resets the quantity to the lowest.</summary>
    public void Initialzie(int nMaxCount)
    {
        m_nMaxCount = nMaxCount;
        SetCount(Step);
    }

    /// <summary>Sets the maximum and keeps the quantity if it isn't too high.</summary>
    public void SetMaxCount(int nMaxCount)
    {
        m_nMaxCount = nMaxCount;
        Write(m_nNowCount);
    }

    public void SetCount(int nCount) => Write(Math.Max(nCount, Step));

    public int GetNowCount() => m_nNowCount;

    /// <summary>Whether the key pad is open for this quantity.</summary>
    public bool IsTyped => KeyPadNumber.IsWritten(this);

    /// <summary>Opens the key pad for the quantity, or closes it.</summary>
    public void ToggleKeyPad(Vector3 position, bool auctionMoney = false, bool auctionPrice = false) =>
        KeyPadNumber.Toggle(this, () => m_nNowCount, Write, m_nMaxCount, position, auctionMoney, auctionPrice);

    protected override void Start()
    {
        m_btnDecrease?.Clicked.Add(() => SetCount((m_nNowCount - 1) / Step * Step));
        m_btnIncrease?.Clicked.Add(() => SetCount((m_nNowCount / Step * Step) + Step));
        m_btnMax?.Clicked.Add(() => SetCount(m_nMaxCount));
        m_slider?.Changed.Add(() => SetCount(1 + (int)MathF.Round(m_slider.Value * (m_nMaxCount - 1))));
    }

    /// <summary>Also accepts quantities below the lowest, because the player may still be typing.</summary>
    void Write(long count)
    {
        m_nNowCount = (int)Math.Clamp(count, 0, Math.Max(m_nMaxCount, 0));
        m_labelNowCount?.Text = $"{m_nNowCount}";
        if (m_btnDecrease is not null && m_btnIncrease is not null) StepButtons.Show(m_btnDecrease, m_btnIncrease, m_nNowCount, Step, m_nMaxCount);
        m_slider?.Steps = m_nMaxCount;
        m_slider?.SetValue(m_nMaxCount > 1 ? (m_nNowCount - 1f) / (m_nMaxCount - 1) : 1, notify: false);
        Changed.Invoke();
    }
}
