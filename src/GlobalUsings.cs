// Names that nearly every file needs.
