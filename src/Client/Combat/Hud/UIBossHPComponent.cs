using Ardo.Data;
using Ardo.Ui;
using Ardo.Wire;
using Ardo.World;
using unit_meta;

namespace Ardo.Combat;

/// <summary>A boss's health gauge, which is divided into several lines of different colours. A number shows how many lines are left.</summary>
public sealed class UIBossHPComponent : Component
{
    public const int DEFAULT_BOSS_HP_LINE = 10;

    const float FOLLOWS = 0.2f, DRAINS = 0.1f, STEP = 0.016f;
    const int IS_DEFEATED = 52256;

    static readonly Color s_BossName = new(254 / 255f, 79 / 255f, 79 / 255f);

    public Label m_lbTargetName = null!, m_lbTargetHp = null!, m_lbLevel = null!;

    /// <summary>The health line that is being drained, and the next line behind it.</summary>
    public Bar m_progressTargetHp = null!, m_sprTargetBackHp = null!;

    /// <summary>The shield, which must break before the boss loses health; hidden for bosses without a shield.</summary>
    public Bar m_progressShield = null!;

    public InGameInfoBuff_Base m_buffInfo = null!;
    public Sprite m_sprWarning = null!;

    Action? m_onCloseCallback;
    Routine? m_coUpdateBossHelth;
    unit_data? m_pUnitMeatData;
    float m_fCurrentHp;
    int m_bossHPLine = DEFAULT_BOSS_HP_LINE;

    public int GetUnitInstanceID { get; private set; }

    static UnitManager? Units => UnitManager.Instance;

    public void Initialize(Action? onCloseCallback) => m_onCloseCallback = onCloseCallback;

    public void Reset()
    {
        m_coUpdateBossHelth?.Stop();
        (m_coUpdateBossHelth, m_pUnitMeatData, GetUnitInstanceID, m_bossHPLine) = (null, null, 0, DEFAULT_BOSS_HP_LINE);
        m_lbTargetName.Text = m_lbTargetHp.Text = m_lbLevel.Text = "";
        m_progressTargetHp.Value = 1;
        m_sprWarning.Active = m_progressShield.Active = false;
        m_buffInfo.Reset();
    }

    public void SetBossHPLine(int nLine) => m_bossHPLine = nLine;

    /// <summary>Shows the health of a unit. While a boss is shown, only another boss replaces it.</summary>
    public void SetBoss(int nTargetInstanceId, bool isInit) => Show(nTargetInstanceId, isInit, CheckBossType);

    /// <summary>Shows the health of a flag for which guilds fight.</summary>
    public void SetFlag(int nTargetInstanceId, bool isInit) => Show(nTargetInstanceId, isInit, _ => true);

    void Show(int nTargetInstanceId, bool isInit, Predicate<UnitController> canShow)
    {
        if (isInit) GetUnitInstanceID = -1;
        if (nTargetInstanceId == GetUnitInstanceID || !Node.ActiveInTree) return;
        if (Units?.GetUnit(nTargetInstanceId) is not { } unit)
        {
            CloseParentUI();
            return;
        }
        if (!canShow(unit)) return;
        GetUnitInstanceID = nTargetInstanceId;
        ShowName(unit.p_UnitData.UnitMetaData);
        m_lbLevel.Text = $"Lv.{unit.p_UnitData.Level}";
        m_fCurrentHp = unit.p_UnitData.Health;
        m_coUpdateBossHelth?.Stop();
        // The routine keeps running while a menu hides the gauge.
        m_coUpdateBossHelth = StartRoutine(coUpdateBossHelth(unit), keep: true);
        m_buffInfo.SetUnitInstanceId(nTargetInstanceId);
        CheckCombatPower();
    }

    /// <summary>Shows a boss that isn't in range, with full health.</summary>
    public void SetBossDefault(unit_data row)
    {
        Reset();
        ShowName(row);
        UpdateBackHP(m_bossHPLine);
        CheckCombatPower();
    }

    public void SetBossDie()
    {
        m_progressTargetHp.Value = 0;
        m_lbTargetHp.Text = "×0";
    }

    public void CheckCombatPower()
    {
        if (m_pUnitMeatData is { } row) m_sprWarning.Active = Units?.PC?.p_UnitData[SyncVar.PC_COMBAT_POWER] < row.Combat_power;
    }

    /// <summary>
    /// Returns the number of the health line that this value lies in (1 is the last line before death), and how full that line is, from 0 to 1.
    /// </summary>
    public static (int Line, float Rate) LineOf(float fHealth, float fMaxHealth, int nLines)
    {
        float size = fMaxHealth / nLines;
        if (size <= 0) return (0, 0);
        int full = (int)(fHealth / size);
        return fHealth <= full * size ? (full, 1) : (full + 1, Math.Clamp((fHealth - full * size) / size, 0, 1));
    }

    public static Color GetBossHpColor(int nShowLine) =>
        ConfigData.UIColor.BOSS_HP_BAR[Math.Clamp(nShowLine, 0, ConfigData.UIColor.BOSS_HP_BAR.Length - 1)];

    bool CheckBossType(UnitController candidate) =>
        Units?.GetUnit(GetUnitInstanceID)?.p_UnitData.UnitMetaData.UnitType != UnitType_e.Boss
            || candidate.p_UnitData.UnitMetaData.UnitType == UnitType_e.Boss;

    void ShowName(unit_data row)
    {
        m_pUnitMeatData = row;
        m_lbTargetName.Text = Label.Escape(row.Meta_name ?? "");
        m_lbTargetName.Color = row.ExceptionType == UnitExceptionType_e.FieldBoss ? ConfigData.UIColor.UNIT_NAME_FIELD_BOSS_MONSTER : s_BossName;
    }

    void UpdateBackHP(int nShowLine)
    {
        m_sprTargetBackHp.Value = nShowLine < 2 ? 0 : 1;
        m_sprTargetBackHp.FillColor = GetBossHpColor(nShowLine - 1);
        m_progressTargetHp.FillColor = GetBossHpColor(nShowLine);
        m_lbTargetHp.Text = $"×{nShowLine}";
    }

    void CloseParentUI()
    {
        SetBossDie();
        m_onCloseCallback?.Invoke();
    }

    IEnumerator coUpdateBossHelth(UnitController unit)
    {
        Wait step = Wait.Seconds(STEP);
        int shown = 0;
        while (unit.Live() is not null && !unit.p_UnitState.IsDead())
        {
            m_fCurrentHp += (unit.p_UnitData.Health - m_fCurrentHp) * FOLLOWS;
            // The displayed value only ever covers a share of the remaining distance, so it would never quite reach the real health. The last half point is
            // skipped, so that the previous line doesn't stay visible for too long.
            if (Math.Abs(unit.p_UnitData.Health - m_fCurrentHp) < 0.5f) m_fCurrentHp = unit.p_UnitData.Health;
            (int line, m_progressTargetHp.Value) = LineOf(m_fCurrentHp, unit.p_UnitData.MaxHealth, m_bossHPLine);
            if (line != shown) UpdateBackHP(shown = line);
            m_progressShield.Active = unit.p_UnitData.Shield > 0;
            m_progressShield.Value = unit.p_UnitData.ShieldPercent;
            yield return step;
        }
        if (unit.Live() is not null)
        {
            yield return coFinishHPEffect(shown);
            if (unit.Live()?.p_UnitData.UnitMetaData is { ExceptionType: UnitExceptionType_e.FieldBoss, Notice_boss: true } row)
                TellEnd(row);
            else if (m_pUnitMeatData?.ExceptionType == UnitExceptionType_e.SummonBoss) GameManager.Instance?.CheckSummonBossWarpReturn();
        }
        // Updates the mark that shows whether a monster attacks the player, because this boss is gone.
        MessageSender.Instance.GameUpdateInGameInfoTarget(0);
        CloseParentUI();
    }

    IEnumerator coFinishHPEffect(int nShowLine)
    {
        while (m_progressTargetHp.Value > 0 || nShowLine > 1)
        {
            m_progressTargetHp.Value -= DRAINS;
            if (m_progressTargetHp.Value <= 0 && nShowLine > 1)
            {
                UpdateBackHP(--nShowLine);
                m_progressTargetHp.Value = 1;
            }
            yield return null;
        }
    }

    static void TellEnd(unit_data row) => InGameNoticeUI.ShowNotice(
        new() { NoticeType = InGameNoticeUI.eNOTICE_TYPE.BossKill, Notice1 = LocalizeText.Translation(IS_DEFEATED, row.Meta_name) });
}
