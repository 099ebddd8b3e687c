namespace Ardo.Engine;

/// <summary>A UI animation that runs in real time.</summary>
interface IUiAnimation
{
    /// <summary>Advances the animation. Returns false when it has ended.</summary>
    bool Move(float seconds);
}
