/*
 * Signals a missing story record; a catch for DataNotFoundException doesn't cover it.
 */
namespace Vantor.Framework;

public class PlotPointDataNotFoundException(string message) : Exception(message);
