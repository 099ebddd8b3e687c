/*
 * Names what a finger did in a frame, as TouchTracker decides it.
 */
namespace Ardo.Engine;

public enum TouchPhase
{
    Began,
    Moved,
    Stationary,
    Ended,
    Cancelled,
}
