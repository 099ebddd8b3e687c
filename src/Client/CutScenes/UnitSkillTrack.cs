/*
 * Makes a unit that already stands in the world perform a skill while a clip plays. In each frame
 * the mixer takes the heaviest clip's two ids and changes the unit's state when the skill differs
 * from the last one started.
 */
using Ardo.Data;
using Ardo.World;
using skill_meta;

namespace Ardo.CutScenes;

/// <summary>Lets units of the world use skills in a cut-scene. Clip parameters: UnitMetaId=UNIT SkillMetaId=SKILL.</summary>
public sealed class UnitSkillTrack : TimelineTrack
{
    public override TimelineClip CreateClip() => new UnitSkillClip();

    public override TimelineMixer CreateTrackMixer(int inputCount) => new UnitSkillMixerBehaviour();

    sealed class UnitSkillClip : TemplateClip<UnitSkillBehaviour>;

    sealed class UnitSkillBehaviour : TimelineBehaviour
    {
        public int UnitMetaId { get; set; }
        public int SkillMetaId { get; set; }
    }

    sealed class UnitSkillMixerBehaviour : TimelineMixer
    {
        /// <summary>
        /// Starts at 0, so a clip without a SkillMetaId does nothing. Clips with skills 101, 101,
        /// 102 start two skills, even if the first two name different units.
        /// </summary>
        int m_nCurrentSkillMetaId;

        public override void ProcessFrame(float delta)
        {
            if (Heaviest.Behaviour is UnitSkillBehaviour used) UseSkill(used.UnitMetaId, used.SkillMetaId);
        }

        /// <summary>Starts a skill, unless the track has started it already.</summary>
        void UseSkill(int nUnitMetaId, int nSkillMetaId)
        {
            if (nSkillMetaId == m_nCurrentSkillMetaId || UnitManager.Instance?.GetUnitByUnitMetaID(nUnitMetaId) is not { } unit
                || MetaTable.Instance.Get<skill_data>(nSkillMetaId) is not { } skill) return;
            // Stored only after unit and skill were found, so a unit that appears late is tried
            // again in the next frame.
            m_nCurrentSkillMetaId = nSkillMetaId;
            unit.p_UnitState.ChangeState(UnitState.eSTATE.Skill, new UnitState.SkillParam(skill, UnitSkill.E_PROCESS.ShotToFinish, Vector3.Zero));
        }
    }
}
