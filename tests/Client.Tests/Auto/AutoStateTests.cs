namespace Ardo.Auto;

/// <summary>States lead the character just as well as controllers do.</summary>
public class AutoStateTests() : AutoPlayTests(states: true);
