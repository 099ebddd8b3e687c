/*
 * Repeats the normal attack while the button is held, and shows the fighting spirit, silence and
 * usability on the slot. SetAwaken stores the status; Update fills the gauge from the character's
 * spirit rate only while that status is FightingSpiritStatus_Ing, and otherwise the gauge keeps
 * what was last set. Icon, silence mark and usability depend on IsDashAttack, so UpdateIcon sets
 * the silence mark together with the icon.
 */
using Ardo.Data;
using Ardo.Ui;
using Ardo.World;
using skill_meta;

namespace Ardo.Combat;

/// <summary>The slot for normal attacks, which repeat while the button is held. The gauge around it shows the fighting spirit.</summary>
public sealed class HUDChargeSlot : ClickSlot, IHasTooltip
{
    const string AWAKEN_EFFECT = "bundle/effect/prefabs/ui/fx_ui_attak_awaken", SWAP_EFFECT = ConfigData.EFFECT_UI_SLOT_SWAP + "_2";

    const int ATTACK = 84934, ATTACK_HELP = 84935;

    public Sprite m_Charge = null!;

    Node? m_objEffectAwaken;
    Routine? m_coNormal;
    FightingSpiritStatusType_e m_eStatusType;
    bool m_bSilence;

    public (string Name, string Help) Tooltip => (LocalizeText.Translation(ATTACK), LocalizeText.Translation(ATTACK_HELP));

    static bool IsDashAttack => InputManager.Instance?.p_IsDashAttack == true;

    public override void Initialize()
    {
        SetAwaken(0);
        UpdateIcon(false);
        m_bSilence = false;
    }

    public override void Release() => StopRoutines();

    public override void OnPressButton(bool bPress)
    {
        // Stops the earlier loop on a press as well as on release, so that two loops don't attack
        // at once.
        m_coNormal?.Stop();
        if (bPress) m_coNormal = StartRoutine(ProcessNormal());
    }

    /// <summary>Silence doesn't block normal attacks, only the dash attack.</summary>
    public override void SetSilence(bool bSilence)
    {
        m_bSilence = bSilence;
        base.SetSilence(bSilence && IsDashAttack);
    }

    public override void UpdateIcon(bool bEffect)
    {
        if (IsDashAttack)
        {
            if (SkillManager.Instance.GetExtraSkill(SkillType_e.DashAttack) is { } dash) SetIcon(dash.IconPath.Trim());
            SetSilence(m_bSilence);
            return;
        }
        if (UnitManager.Instance?.PC is null || SkillManager.Instance.GetNormalSkill(0) is not { } blow) return;
        SetIcon(blow.IconPath.Trim());
        if (bEffect) SlotEffect.Play(this, SWAP_EFFECT);
        // Calls the base so that m_bSilence keeps the real state, which the dash branch shows
        // again later.
        base.SetSilence(false);
    }

    public void UpdateChargeGauge(float fRate) => m_Charge.FillAmount = fRate;

    public void SetAwaken(FightingSpiritStatusType_e eStatusType)
    {
        m_eStatusType = eStatusType;
        // Leaves effect and gauge as they are; Update moves the gauge from here on.
        if (eStatusType == FightingSpiritStatusType_e.FightingSpiritStatus_Ing) return;
        bool ready = eStatusType == FightingSpiritStatusType_e.FightingSpiritStatus_Ready;
        PlayAwakenEffect(ready);
        UpdateChargeGauge(ready ? 1 : 0);
    }

    /// <summary>Darkens the slot while the character can't attack. Called each frame by the parent screen.</summary>
    public void UpdateBuffState()
    {
        bool usable = UnitManager.Instance?.PC is { } pc && (IsDashAttack ? pc.canActiveSkillShotFrame() : pc.canSkillShotFrame(true))
            && pc.p_UnitState.IsSkillChangePossible(null);
        // Equal values mean that the dark overlay is out of date, so it is written only on a
        // change. Without a character, usable is false and the slot is dark.
        if (m_parts.m_objDeactive.Active == usable) m_parts.m_objDeactive.Active = !usable;
    }

    protected override void Update()
    {
        if (m_eStatusType == FightingSpiritStatusType_e.FightingSpiritStatus_Ing)
            UpdateChargeGauge(UnitManager.Instance?.PC?.GetSpiritRate() ?? 0);
    }

    static IEnumerator ProcessNormal()
    {
        // Only the first attack of a press passes false. The loop has no end of its own and runs
        // until the routine is stopped.
        for (bool isRepeat = false; ; isRepeat = true)
        {
            InputManager.Instance?.InputNormalAttack(isRepeat);
            yield return Wait.Seconds(BattleSetting.Instance?.LockNormalAttackTime ?? 0.2f);
        }
    }

    void PlayAwakenEffect(bool bPlay)
    {
        // A repeated call doesn't take a second effect while one is held.
        if (bPlay) m_objEffectAwaken ??= SlotEffect.Take(this, AWAKEN_EFFECT);
        else SlotEffect.GiveBack(ref m_objEffectAwaken);
    }
}
