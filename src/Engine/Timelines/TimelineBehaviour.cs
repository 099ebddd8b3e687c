namespace Ardo.Engine;

/// <summary>The values of one clip; games add public fields.</summary>
public class TimelineBehaviour;
