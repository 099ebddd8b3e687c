/*
 * Tells apart the types that ValueType reads; an unrecognised plain name becomes Record.
 */
namespace Ardo.Schema;

public enum ValueKind { Bool, I8, I16, I32, I64, Double, String, Binary, Enum, Record, List, Map }
