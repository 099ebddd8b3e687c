using Ardo.Ui;

namespace Ardo.Combat;

/// <summary>The sign of the new job rises and fades.</summary>
public sealed class SkillUI_Ex_Ani : UIBase2D, IUIParam<SkillUI_Ex_Ani.SkillUI_Ex_Ani_Param>
{
    const float HALF = 0.9f;

    public Sprite m_sprJobIcon = null!;

    public override eUI_TYPE GetUIType() => eUI_TYPE.SkillExAni;

    public void Set(SkillUI_Ex_Ani_Param param) => m_sprJobIcon.SpriteName = param.spriteName;

    /// <summary>Nobody leaves in the middle of it.</summary>
    public override eBACK_TYPE Back() => eBACK_TYPE.FALSE;

    /// <summary>Calls back half-way, and closes at the end.</summary>
    public void Run(Action onMiddle) => StartRoutine(coRun(onMiddle));

    IEnumerator coRun(Action onMiddle)
    {
        yield return Wait.Seconds(HALF);
        onMiddle();
        yield return Wait.Seconds(HALF);
        SelfClose();
    }

    public readonly record struct SkillUI_Ex_Ani_Param(string spriteName);
}
