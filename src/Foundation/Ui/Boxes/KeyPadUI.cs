namespace Ardo.Ui;

/// <summary>A key pad that edits a number of another window. That window stores and limits the number.</summary>
public sealed class KeyPadUI : UIBase2D, IUIParam<KeyPadUI.Param>
{
    /// <summary>The digit keys; the index is the digit.</summary>
    public List<Button> m_listNumberBtns = [];

    public Button m_btnClose = null!;

    /// <summary>Titles for quantities, for money and for prices.</summary>
    public List<Node> m_objTitles = [];

    public Button m_btnTen = null!;
    public Button m_btnFifty = null!;
    public Button m_btnMax = null!;
    public Sprite m_sprBg = null!;

    long m_lNowValue;
    long m_lMaxValue;
    IKeyPadUser? m_keyPadUser;
    Action? m_closeAction;
    Action<long>? m_updateAction;

    /// <summary>Whether the player has typed on the keyboard already. The first typed digit replaces the old number, later ones are appended.</summary>
    bool m_bWrites;

    /// <summary>The number that is being edited.</summary>
    public IKeyPadUser? User => m_keyPadUser;

    public override eUI_TYPE GetUIType() => eUI_TYPE.KeyPad;

    public override void Initialize()
    {
        for (int i = 0; i < m_listNumberBtns.Count; i++)
        {
            int digit = i;
            m_listNumberBtns[i].Clicked.Add(() => OnClickNumber(digit));
        }
    }

    public override void Destroy() => (m_lNowValue, m_keyPadUser, m_closeAction, m_updateAction) = (0, null, null, null);

    public void Set(Param param)
    {
        (m_keyPadUser, m_closeAction, m_updateAction, m_lMaxValue) =
            (param.keyPadUser, param.closeAction, param.updateAction, param.maxNum);
        m_bWrites = false;
        if (param.position != default) m_sprBg.Node.LocalPosition = param.position;
        int title = param.auctionPrice ? 2 : param.auctionMoney ? 1 : 0;
        for (int i = 0; i < m_objTitles.Count; i++) m_objTitles[i].Active = i == title;
        m_btnTen.isEnabled = m_btnFifty.isEnabled = !param.auctionMoney;
        m_btnMax.isEnabled = !param.auctionPrice;
    }

    /// <summary>Appends a digit; a number that would overflow becomes the largest one.</summary>
    public void OnClickNumber(int digit) => Change(value => value > (long.MaxValue - digit) / 10 ? long.MaxValue : (value * 10) + digit);

    [Bound]
    public void OnClickAddNumberTen() => Add(10);

    [Bound]
    public void OnClickAddNumberFifty() => Add(50);

    [Bound]
    public void OnClickAddNumberHundred() => Add(100);

    [Bound]
    public void OnClickAddNumberReset() => Change(_ => 0);

    [Bound]
    public void OnClickAddNumberBack() => Change(value => value / 10);

    [Bound]
    public void OnClickAddNumberMax() => Change(_ => m_lMaxValue);

    /// <summary>Also accepts digits from the keyboard.</summary>
    protected override void Update()
    {
        // The window of the number may have been closed, by the player or by a server message.
        if (m_keyPadUser is KeyPadNumber { Owner: var owner } && owner.Live() is not { Node.ActiveInTree: true })
        {
            SelfClose();
            return;
        }
        // While a text field has the focus or another window covers the key pad, typed digits aren't meant for the key pad.
        if (Input.Writing || UIManager.Instance?.IsUppermost(eUI_TYPE.KeyPad) != true) return;
        foreach (char key in Input.Typed.Where(char.IsAsciiDigit))
        {
            if (m_bWrites) OnClickNumber(key - '0');
            else Change(_ => key - '0');
            m_bWrites = true;
        }
        if (!Input.KeyPressed("Backspace")) return;
        m_bWrites = true;
        OnClickAddNumberBack();
    }

    void Add(long amount) => Change(value => value > long.MaxValue - amount ? long.MaxValue : value + amount);

    /// <summary>Reads the number again before each change, because its owner may have limited it.</summary>
    void Change(Func<long, long> key)
    {
        m_lNowValue = Math.Max(0, key(m_keyPadUser?.GetValue() ?? m_lNowValue));
        m_updateAction?.Invoke(m_lNowValue);
    }

    [Bound]
    void OnClickClose()
    {
        Action? close = m_closeAction;
        m_closeAction = null;
        close?.Invoke();
        SelfClose();
    }

    /// <param name="position">The position of the key pad; zero for its default.</param>
    /// <param name="maxNum">The number that the Max key enters.</param>
    public readonly record struct Param(
        Action<long>? updateAction, Action? closeAction, IKeyPadUser? keyPadUser, Vector3 position = default,
        bool auctionMoney = false, long maxNum = 0, bool auctionPrice = false);
}
