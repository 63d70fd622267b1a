/*
 * Tells the Changed hooks of DataArray and DataObject which kind of change took place.
 */
namespace Quorvel;

public enum CollectionAction { Add, Move, Remove, Replace, Reset }
