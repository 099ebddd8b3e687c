namespace Ardo.Engine;

/// <summary>The values of a clip. Derived classes add public fields.</summary>
public class TimelineBehaviour;
