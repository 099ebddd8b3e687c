namespace Ardo.World;

/// <summary>The fog that seekers see in hide-and-seek. The colour components are 0 or 1.</summary>
public readonly record struct HideAndSeekFogInfo(int nFogColorR, int nFogColorG, int nFogColorB, int nFogColorA, int nFogNear, int nFogFar);
