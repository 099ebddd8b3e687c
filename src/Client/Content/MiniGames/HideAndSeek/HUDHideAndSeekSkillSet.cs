using Ardo.Data;
using mobileunit_meta;
using unit_meta;

namespace Ardo.Content;

/// <summary>
/// The skill slots in hide-and-seek. Hiders have one slot, which transforms them into an object and shows the remaining time. Seekers (taggers) have three
/// skills.
/// </summary>
public sealed class HUDHideAndSeekSkillSet : Component
{
    const float TRANSFORM_ALART_TIME = 5;
    const int SECONDS = 50223;

    static readonly Color DefaultColor = new(196 / 255f, 175 / 255f, 125 / 255f), AlartColor = new(1, 0, 0);

    public HUDHideAndSeekSkillSlot[] m_attackSlots = [];

    /// <summary>Parent of the remaining time.</summary>
    public Node m_objRemain = null!;

    public Label m_lbRemain1 = null!, m_lbRemain2 = null!;

    Routine? m_coTransformTime;
    bool m_bTagger, m_bSet;

    static float AutoCoolTime => ConfigManager.Instance.config.minigame.hideandseek.hide_seek_transfer_auto_cooltime * 0.001f;

    public void Initialize()
    {
        foreach (HUDHideAndSeekSkillSlot slot in m_attackSlots) slot.Initialize();
        m_objRemain.Active = false;
    }

    public void Release()
    {
        foreach (HUDHideAndSeekSkillSlot slot in m_attackSlots) slot.Release();
        StopRoutines();
    }

    /// <summary>Uses the slot for a command: the first three skills have one each, and an attack uses the first slot, too.</summary>
    public void OnKey(Command command)
    {
        int slot = command == Command.Attack ? 0 : command - Command.FirstSkill;
        // While the attack button is held, it is reported again and again. That would turn a hider back who has just transformed.
        if (m_bTagger || Input.Pressed(command)) m_attackSlots.ElementAtOrDefault(slot)?.OnKey();
    }

    /// <summary>Sets up the slots. A hider keeps the first object that he gets; a seeker gets the skills of his unit.</summary>
    public void SetSkill(int nTransformUnitId)
    {
        if (MiniGameManager.Playing<HideAndSeekGameProcessor>()?.IsTagger == true)
        {
            m_bTagger = true;
            m_coTransformTime?.Stop();
            SetTaggerSkill(nTransformUnitId);
        }
        else if (!m_bSet)
        {
            m_bSet = true;
            m_objRemain.Active = false;
            for (int i = 1; i < m_attackSlots.Length; i++) m_attackSlots[i].Clear();
            m_attackSlots[0].SetTransform(nTransformUnitId);
            // After a restart of the client the player may already be transformed.
            if (HUDHideAndSeekSkillSlot.IsTransformed) OnHideAndSeekHide();
        }
    }

    public void SetTaggerSkill(int nUnitId)
    {
        int habits = MetaTable.Instance.Get<unit_data>(nUnitId)?.Mobileunit_meta_id ?? 0;
        if (MetaTable.Instance.Get<mobileunit_data>(habits) is not { AiBossSkillGroups: [var group, ..] }) return;
        int[] skills = [group.Skill_meta_id01, group.Skill_meta_id02, group.Skill_meta_id03];
        for (int i = 0; i < Math.Min(skills.Length, m_attackSlots.Length); i++) m_attackSlots[i].SetSkillMeta(skills[i]);
        m_objRemain.Active = false;
    }

    /// <summary>Updates a hider's slot and remaining time after the server has transformed him or turned him back.</summary>
    public void OnHideAndSeekHide()
    {
        if (m_bTagger) return;
        m_coTransformTime?.Stop();
        if (!HUDHideAndSeekSkillSlot.IsTransformed)
        {
            ResetTransform();
            return;
        }
        m_attackSlots[0].SetSkillIcon();
        m_coTransformTime = StartRoutine(coSetTransformTime());
    }

    IEnumerator coSetTransformTime()
    {
        (m_lbRemain1.Color, m_lbRemain2.Color, m_objRemain.Active) = (DefaultColor, DefaultColor, true);
        Tween.Run(this, 0.6f, 1, 0.2f, scale => m_objRemain.LocalScale = new(scale), name: "remain");
        for (float left = AutoCoolTime; left > 0 && HUDHideAndSeekSkillSlot.IsTransformed; left -= Clock.Delta)
        {
            if (left < TRANSFORM_ALART_TIME) (m_lbRemain1.Color, m_lbRemain2.Color) = (AlartColor, AlartColor);
            m_lbRemain2.Text = LocalizeText.Translation(SECONDS, $"{(int)left}");
            yield return null;
        }
        // The timer is only an estimate: the server ends the transformation.
        while (HUDHideAndSeekSkillSlot.IsTransformed) yield return null;
        ResetTransform();
    }

    void ResetTransform()
    {
        m_attackSlots[0].SetSkillIcon();
        m_attackSlots[0].SetLimitTime();
        m_objRemain.Active = false;
    }
}
