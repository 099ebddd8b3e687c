using Ardo.Ui;

namespace Ardo.Combat;

/// <summary>Shows how much the player's combat power has changed. Waits until result windows and their animations are over.</summary>
public sealed class CombatPowerBoxUI : UIBase2D, IUIParam<CombatPowerBoxUI.CombatPowerParam>
{
    const string WAIT = "Combat", FADE = "fade";
    const float IN_TIME = 0.25f, OUT_TIME = 0.4f, RISE = 24;

    static readonly Func<bool>[] s_Conditions =
    [
        WaitManager.WaitContentsOpen, WaitManager.WaitReinforce, WaitManager.WaitPotentialPopup, WaitManager.WaitCarvingPopup, WaitManager.WaitSocketAwake,
        WaitManager.WaitSpecializationEffect,
    ];

    public Label m_lbAddCombat = null!, m_lbTotalCombat = null!;
    public Sprite m_sprUpDown = null!;

    /// <summary>Holds the box. It moves down while the boss gauge is open, so that the box appears below the gauge.</summary>
    public Node m_objPlace = null!;

    /// <summary>The whole box; fades in and out.</summary>
    public Widget m_box = null!;

    /// <summary>Seconds in which the total counts from the old value to the new one.</summary>
    public float m_duration = 1.2f;

    float m_timeLeft;
    int m_nFrom;

    public int NewPower { get; private set; }

    /// <summary>The total that is displayed now.</summary>
    public int OldPower { get; private set; }

    public override eUI_TYPE GetUIType() => eUI_TYPE.CombatPowerPopUp;

    public override void Initialize()
    {
    }

    public override void Destroy() => WaitManager.Instance.OnRemoveCotask(WAIT);

    public void Set(CombatPowerParam param)
    {
        m_timeLeft = 0;
        SetData(param.nNewPower, param.nOldPower);
        SetTotalCombatPower(param.nOldPower);
        OnAddWaiting();
    }

    public void SetData(int nNewPower, int nOldPower)
    {
        (NewPower, m_nFrom) = (nNewPower, nOldPower);
        SetAddCombatPower(Math.Abs(nNewPower - nOldPower), nNewPower >= nOldPower);
    }

    void SetAddCombatPower(int nPower, bool bUp)
    {
        m_lbAddCombat.Text = UiFormat.Number(nPower);
        m_lbAddCombat.Color = bUp ? ConfigData.UIColor.STAT_UP_COLOR : ConfigData.UIColor.STAT_DOWN;
        m_sprUpDown.SpriteName = GameDataFunc.GetStatArrow(bUp);
    }

    void SetTotalCombatPower(int nPower)
    {
        OldPower = nPower;
        m_lbTotalCombat.Text = UiFormat.Number(nPower);
    }

    /// <summary>Hides the box until all result windows and animations are over.</summary>
    void OnAddWaiting()
    {
        Node.Active = false;
        WaitManager.Instance.OnRunWaitAction(WAIT, s_Conditions, () =>
        {
            Node.Active = true;
            OnRun();
        }, bReplace: true);
    }

    void OnRun() => Show(0, 1, IN_TIME, FinishTweenIndexZero);

    void FinishTweenIndexZero() => m_timeLeft = m_duration;

    void ClosePopUp() => SelfClose();

    protected override void Update()
    {
        float below = UIManager.Instance?.Get<BossHpUI>(eUI_TYPE.BossHp)?.Below ?? 0;
        m_objPlace.LocalPosition = new(0, below, 0);
        // Announcements use the same line below the boss gauge, so the box has to wait for its turn there.
        m_objPlace.Active = below == 0 || NoticeQueue.Instance.TryBegin(this, eNOTICE_PRIORITY.Answer);
        if (m_timeLeft <= 0 || !m_objPlace.Active) return;
        m_timeLeft = Math.Max(0, m_timeLeft - Clock.Delta);
        SetTotalCombatPower(m_timeLeft == 0 ? NewPower : (int)float.Lerp(NewPower, m_nFrom, m_timeLeft / m_duration));
        if (m_timeLeft == 0) Show(1, 0, OUT_TIME, ClosePopUp);
    }

    void Show(float from, float to, float seconds, Action end) => Tween.Run(this, from, to, seconds, part =>
    {
        m_box.Alpha = part;
        m_box.Node.LocalPosition = m_box.Node.LocalPosition with { Y = (part - 1) * RISE };
    }, end, name: FADE);

    public readonly record struct CombatPowerParam(int nOldPower, int nNewPower);
}
