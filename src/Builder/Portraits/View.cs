namespace Ardo.Builder.Portraits;

/// <summary>Where the camera looks: the middle and height of what it sees in metres, its turn in degrees, and the picture's size in canvas units.</summary>
public sealed record View(Vector3 Middle, float Height, float Turn, float Tilt, float Size);
