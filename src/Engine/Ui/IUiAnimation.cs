namespace Ardo.Engine;

/// <summary>Something of the interface that moves for a while, in real time.</summary>
interface IUiAnimation
{
    /// <summary>Goes on by this much; false when it has arrived.</summary>
    bool Move(float seconds);
}
