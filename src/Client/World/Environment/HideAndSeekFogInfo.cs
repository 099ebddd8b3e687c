namespace Ardo.World;

/// <summary>The fog in which those who seek have to find the others; the parts of its colour are 0 or 1.</summary>
public readonly record struct HideAndSeekFogInfo(int nFogColorR, int nFogColorG, int nFogColorB, int nFogColorA, int nFogNear, int nFogFar);
