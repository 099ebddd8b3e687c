/*
 * Fills the result window from two job ids: the names of both jobs, the new job's icon and a
 * sorted list of its skills. Set leaves the new job's part untouched if that job has no row.
 */
using Ardo.Data;
using Ardo.Ui;
using changejob_meta;
using character_meta;
using skill_meta;

namespace Ardo.Combat;

/// <summary>Shows the old and the new job after a change, and the new job's skills.</summary>
public sealed class SkillUI_Ex_Result : UIBase2D, IUIParam<SkillUI_Ex_Result.ExSkillResultParam>
{
    public Button m_btnClose = null!;
    public Sprite m_sprJobIcon = null!;
    public Label m_lbCurrentJobName = null!, m_lbChangeJobName = null!;
    public RowPool<skill_data> m_listGrid = null!;

    public override eUI_TYPE GetUIType() => eUI_TYPE.SkillExResult;

    public void Set(ExSkillResultParam param)
    {
        character_data? row = MetaTable.Instance.Get<character_data>(DataManager.Instance.Player?.UnitMetaData.Unit_ex_meta_id ?? 0);
        // If currentJob has no row, the name comes from the character's main class instead.
        m_lbCurrentJobName.Text = MetaTable.Instance.Get<changejob_data>(param.currentJob)?.Meta_name ?? GameDataFunc.GetMainClassName(row?.JobType ?? 0);
        if (MetaTable.Instance.Get<changejob_data>(param.changeJob) is not { } job) return;
        (m_lbChangeJobName.Text, m_sprJobIcon.SpriteName) = (job.Meta_name, job.ChangeJob_ClassIcon.Trim());
        // Ids without a row drop out through OfType. A negative PlaceOf excludes a skill type; the
        // remaining skills are sorted by it.
        m_listGrid.Fill((job.ExSkillList ?? []).Select(ex => MetaTable.Instance.Get<skill_data>(ex.Exskill_meta_id)).OfType<skill_data>()
            .Where(skill => skill.Milestone.IsReached() && SkillUI_Ex.PlaceOf(skill.SkillType) >= 0).OrderBy(skill => SkillUI_Ex.PlaceOf(skill.SkillType)));
    }

    public readonly record struct ExSkillResultParam(int currentJob, int changeJob);
}
