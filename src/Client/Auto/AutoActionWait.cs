using Ardo.World;

namespace Ardo.Auto;

/// <summary>Stands for a moment, until something that was begun is over.</summary>
public sealed class AutoActionWait(float fSeconds) : AutoBaseAction
{
    float m_fLeft = fSeconds;

    public override eACTION Action => eACTION.Wait;

    public override bool Update(PCController pc) => (m_fLeft -= Clock.Delta) > 0;
}
