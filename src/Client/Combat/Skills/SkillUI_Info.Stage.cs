using skill_meta;

namespace Ardo.Combat;

// The preview in which a character demonstrates the selected skill.
public sealed partial class SkillUI_Info
{
    public Button m_btnPlaySkill = null!, m_btnPlaySkill2 = null!;

    /// <summary>The widgets that show the preview image. The second widget belongs to the tab for advanced jobs.</summary>
    public List<TextureWidget> m_texStage = [];

    SkillInfoPCController? m_stage;

    /// <summary>Whether the preview of a skill has been requested before. The first request is skipped, because the window is still opening.</summary>
    bool m_isInitPlay;

    /// <summary>Switches off the preview's camera while the window is hidden.</summary>
    public void OnHide(bool bHide) => m_stage.Live()?.ActiveCamera(!bHide);

    protected override void Update()
    {
        UpdateNPC();
        if (m_stage is { IsFinished: true } && m_skillMeta?.SkillType != SkillType_e.RolePassive) m_btnPlaySkill.isEnabled = m_btnPlaySkill2.isEnabled = true;
    }

    protected override void OnDestroyed()
    {
        ReleaseCalled();
        m_stage.Live()?.Release();
        m_stage = null;
    }

    void CreateStage()
    {
        m_stage = SkillInfoPCController.Create(CreateSummonObject);
        m_texStage.ForEach(view => view.Texture = m_stage?.Picture);
    }

    void UpdateStage(skill_data skill, bool playSkill)
    {
        m_stage?.SwapWeapon(skill);
        m_btnPlaySkill.isEnabled = skill.SkillType != SkillType_e.RolePassive;
        if (m_btnPlaySkill.isEnabled && playSkill) OnClickPlaySkill();
    }

    [Bound]
    void OnClickPlaySkill()
    {
        if (!IsReadyToPlay() || m_skillMeta is not { } skill || !m_objSkillView.Active) return;
        m_stage!.StopBerserkEffect();
        if (skill.SkillType == SkillType_e.Soul) m_stage.ShowBerserkEffect(skill.Meta_id);
        else if (skill.SkillType != SkillType_e.RolePassive) Play(skill);
    }

    [Bound]
    void OnClickPlayExSkill()
    {
        if (!IsReadyToPlay() || m_skillMeta is not { } skill) return;
        m_stage!.SwapWeapon(skill);
        Play(skill);
    }

    bool IsReadyToPlay()
    {
        if (m_stage is null) return false;
        if (m_isInitPlay) return true;
        m_isInitPlay = true;
        m_stage.PlayIdle();
        return false;
    }

    void Play(skill_data skill)
    {
        m_btnPlaySkill.isEnabled = m_btnPlaySkill2.isEnabled = false;
        HideCalled();
        m_stage!.ExcuteSkill(skill);
    }
}
