using Ardo.Ui;

namespace Ardo.Combat;

/// <summary>Animation of the new job's icon after a change of job.</summary>
public sealed class SkillUI_Ex_Ani : UIBase2D, IUIParam<SkillUI_Ex_Ani.SkillUI_Ex_Ani_Param>
{
    const float HALF = 0.9f;

    public Sprite m_sprJobIcon = null!;

    public override eUI_TYPE GetUIType() => eUI_TYPE.SkillExAni;

    public void Set(SkillUI_Ex_Ani_Param param) => m_sprJobIcon.SpriteName = param.spriteName;

    /// <summary>The back key does nothing during the animation.</summary>
    public override eBACK_TYPE Back() => eBACK_TYPE.FALSE;

    /// <summary>Runs the animation. Calls <paramref name="onMiddle"/> half-way, and closes the window at the end.</summary>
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
